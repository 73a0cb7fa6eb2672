using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Something that a unit has put on another one, or on itself. It starts, is asked in each fiftieth of a second whether it goes
/// on, and ends. One whose row has no time does all its work as it starts; what it has set then stays until the round is over.
/// </summary>
public abstract class BuffBase
{
    static readonly PerRun<int> lastId = new(() => 0);

    /// <summary>When it started or acted last, and its start by the clock of whole durations.</summary>
    double timer, startTimer;
    int delayedStart = -1;
    buffEffectData? look;
    SceneObject? testText;

    /// <summary>How often it counts: a unit may have the same line of gear several times.</summary>
    int times;

    public readonly int id = ++lastId.Value;
    public buff buffInfo { get; private set; } = null!;

    /// <summary>Who wears it, and who has put it on him.</summary>
    public Entity ownerEntity { get; private set; } = null!;
    public Entity initiator { get; private set; } = null!;

    public bool isInit { get; private set; }
    public bool isDestroy { get; private set; }

    /// <summary>Seconds; 0 is over at once, -1 has no end.</summary>
    public float durationTime { get; private set; }

    internal void Bind(buff row, Entity owner, Entity from, int times)
    {
        (buffInfo, ownerEntity, initiator, this.times) = (row, owner, from, times);
        int? tried = State.isSkillEditor ? from.entityInfo.GetFightConfig()?.GetTriedDuration(row.id) : null;
        durationTime = tried * ConstConfig.oneThousandth ?? BuffNumbers.Duration(row, owner.entityInfo.StarSteps);
    }

    /// <summary>Starts it, or has it start when its picture says so.</summary>
    internal void OnInit()
    {
        look = initiator.entityInfo.GetFightConfig()?.GetBuffEffect(buffInfo.id);
        if (look is { buffDelayTime: > 0, buffName.Length: > 0 }) delayedStart = Fight.Current.After(look.buffDelayTime * ConstConfig.oneThousandth, Start);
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

    /// <summary>Ends it, whoever wants that. What it has set is taken back as its kind says.</summary>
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

    /// <summary>Whether it is a reason for its owner to be seen with a picture.</summary>
    internal bool Shows(string picture) => isInit && look?.buffName == picture && IsSeen;

    /// <summary>Its picture may be over before it is.</summary>
    protected virtual bool IsSeen => true;

    protected abstract void OnStart();
    internal abstract void OnEffect();
    protected virtual void OnEnd() { }

    /// <summary>Takes it off its owner.</summary>
    protected void Remove() => ownerEntity.charSkillSystem.RemoveBuff(this);

    // Two clocks: the fight's own, which stands still with the game, and the one of whole durations, which goes faster in fast fights.
    protected float CountTime() => (float)(Fight.Current.Time - timer);
    protected internal float CountTotalTime() => (float)(Fight.Current.RealTime - startTimer) * State.LevelEntitySpeed();
    protected void RestartTime() => timer = Fight.Current.Time;

    /// <summary>Its row has no time: it is over as it starts, or it stays.</summary>
    protected bool IsTimeless => durationTime is 0 or -1;

    /// <summary>What buffs set on its owner.</summary>
    protected SkillBuffProperty Properties => ownerEntity.entityInfo.buffProInfo;

    // What its row says of its size: an attribute and an amount, or an amount alone, and something flat besides
    protected AttributesType Attribute => (AttributesType)buffInfo.buff_value.At(0, 0);
    protected int Amount => times * (buffInfo.buff_value.FirstOrDefault() is [_, var amount, ..] ? amount : buffInfo.buff_value.At(0, 0));
    protected float Part => Amount * ConstConfig.oneTenThousandth;
    protected int Flat => times * buffInfo.buff_value_2;

    /// <summary>What its row names by a number that is no size: a sign, an area, another buff.</summary>
    protected int Named => buffInfo.buff_value.At(0, 0);

    /// <summary>The part that its row names of a unit's attribute.</summary>
    protected float ShareOf(Entity unit, bool isSkipBuff = false) => unit.entityInfo.GetPercentProperty(Attribute, Part, isSkipBuff);

    /// <summary>How large it is now, by its owner's attributes.</summary>
    protected float CountValue() => times * (BuffNumbers.CountValue(buffInfo, (type, part) => ownerEntity.entityInfo.GetPercentProperty(type, part)) ?? 0);

    protected void Hurt(Entity unit, int damage, DamageType type) => unit.OnDamage(damage, type, DamageFromType.buff, initiator.entityInfo.id);
}
