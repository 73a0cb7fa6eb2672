using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Something that a unit has put on another one, or on itself. It starts, is updated every fiftieth of a second, and ends. One
/// without a duration does all its work as it starts; some kinds leave what they have set until the round is over.
/// </summary>
public abstract class BuffBase
{
    static readonly PerRun<int> lastId = new(() => 0);

    /// <summary>When it last started or acted, in game time, and when it started, in real time.</summary>
    double timer, startTimer;
    int delayedStart = -1;
    buffEffectData? look;
    SceneObject? testText;

    /// <summary>How often it counts: a unit may have the same line of gear several times.</summary>
    int times;

    public readonly int id = ++lastId.Value;
    public buff buffInfo { get; private set; } = null!;

    /// <summary>The unit that has the buff, and the one that has put it there.</summary>
    public Entity ownerEntity { get; private set; } = null!;
    public Entity initiator { get; private set; } = null!;

    public bool isInit { get; private set; }
    public bool isDestroy { get; private set; }

    /// <summary>Seconds; 0 or -1 for no duration, which each kind of buff treats in its own way.</summary>
    public float durationTime { get; private set; }

    internal void Bind(buff row, Entity owner, Entity from, int times)
    {
        (buffInfo, ownerEntity, initiator, this.times) = (row, owner, from, times);
        int? tried = State.isSkillEditor ? from.entityInfo.GetFightConfig()?.GetEditorDuration(row.id) : null;
        durationTime = tried * ConstConfig.oneThousandth ?? BuffNumbers.Duration(row, owner.entityInfo.StarSteps);
    }

    /// <summary>Starts it, at once or after the delay set for its picture.</summary>
    internal void OnInit()
    {
        look = initiator.entityInfo.GetFightConfig()?.GetBuffEffect(buffInfo.id);
        if (look is { buffDelayTime: > 0, buffName.Length: > 0 })
            delayedStart = Fight.Current.After(look.buffDelayTime * ConstConfig.oneThousandth, Start);
        else Start();
    }

    void Start()
    {
        isInit = true;
        if (look != null) BuffEffectManager.instance.ShowEffect(look, ownerEntity);
        startTimer = Fight.Current.RealTime;
        RestartTime();
        testText = BuffText.Show(this);
        OnStart();
    }

    /// <summary>Ends it, for any reason. Its kind says whether it takes back what it has set.</summary>
    internal void End()
    {
        if (isDestroy) return;
        isDestroy = true;
        Fight.Current.Cancel(delayedStart);
        if (!isInit) return;
        testText?.Destroy();
        if (look != null) BuffEffectManager.instance.Release(look.buffName, ownerEntity);
        OnEnd();
    }

    /// <summary>Whether it shows this picture on its owner.</summary>
    internal bool Shows(string picture) => isInit && look?.buffName == picture && IsSeen;

    /// <summary>Whether its picture still shows, which may end before the buff does.</summary>
    protected virtual bool IsSeen => true;

    protected abstract void OnStart();
    internal abstract void OnEffect();
    protected virtual void OnEnd() { }

    /// <summary>Takes it off its owner.</summary>
    protected void Remove() => ownerEntity.charSkillSystem.RemoveBuff(this);

    // Two clocks: game time, which stops when the game is held, and real time, multiplied by the fight's speed.
    protected float CountTime() => (float)(Fight.Current.Time - timer);
    protected internal float CountTotalTime() => (float)(Fight.Current.RealTime - startTimer) * State.LevelEntitySpeed();
    protected void RestartTime() => timer = Fight.Current.Time;

    protected bool HasNoDuration => durationTime is 0 or -1;

    /// <summary>What buffs set on its owner.</summary>
    protected SkillBuffProperty Properties => ownerEntity.entityInfo.buffProInfo;

    // Its size in its row: an attribute and an amount, or an amount alone, plus a flat addition
    protected AttributesType Attribute => (AttributesType)buffInfo.buff_value.At(0, 0);
    protected int Amount => times * (buffInfo.buff_value.FirstOrDefault() is [_, var amount, ..] ? amount : buffInfo.buff_value.At(0, 0));
    protected float Part => Amount * ConstConfig.oneTenThousandth;
    protected int Flat => times * buffInfo.buff_value_2;

    /// <summary>
    /// What its row's value stands for if it isn't an amount: an area, a cat, another buff, or the sort of buffs to keep away.
    /// </summary>
    protected int RawValue => buffInfo.buff_value.At(0, 0);

    /// <summary>The part of a unit's attribute that its row names.</summary>
    protected float ShareOf(Entity unit, bool isSkipBuff = false) => unit.entityInfo.GetPercentProperty(Attribute, Part, isSkipBuff);

    /// <summary>How large it is now, by its owner's attributes.</summary>
    protected float CountValue() =>
        times * (BuffNumbers.CountValue(buffInfo, (type, part) => ownerEntity.entityInfo.GetPercentProperty(type, part)) ?? 0);

    protected void Hurt(Entity unit, int damage, DamageType type) =>
        unit.OnDamage(damage, type, DamageFromType.buff, initiator.entityInfo.id);
}
