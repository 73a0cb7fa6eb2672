using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A fighter on the board: a cat or a monster. This file creates, resets and removes it; the others cover its place, looks,
/// targets, attacks and so on.
/// </summary>
public abstract partial class Entity
{
    static readonly PerRun<int> lastId = new(() => 0);

    readonly string template;
    readonly HTNPlanBuilder hTN = new();

    protected Entity(ObjectType type, string template)
    {
        this.template = template;
        entityInfo = new EntityInfo(++lastId.Value, type);
        moveState = new MoveState(entityInfo);
    }

    public EntityInfo entityInfo { get; }

    /// <summary>Its normal attack and its big skill.</summary>
    public CharacterSkillManager charSkillManager { get; private set; } = null!;

    /// <summary>The skill that it uses now, and the buffs on it.</summary>
    public CharacterSkillSystem charSkillSystem { get; private set; } = null!;

    /// <summary>The scene object that holds units of its kind.</summary>
    protected abstract SceneObject? Home { get; }

    /// <summary>The rows of its skills: the normal attack, and the big ones that it may use.</summary>
    protected internal abstract (int Normal, int[] Big) SkillIds { get; }

    /// <summary>Builds it on a tile. Its stars, camp and the like have to be set before.</summary>
    /// <param name="isShowAni">Whether it falls from the sky. Summoned units, and cats in another shape, never do.</param>
    public void createModelRes(int landId, ModelDir modelDir, bool isShowAni)
    {
        if (landId == -1 || LevelResCache.instance.GetResGo(template) is not { } look)
        {
            GameLog.Log($"=====createModelRes==landId:{landId}");
            return;
        }
        var info = entityInfo;
        var node = info.entityGo = look.Copy(Home);
        node.Name = template;
        node.Add<EntityNodeInfo>().id = info.id;
        FindNodes(node);
        ColourBar();
        UpdateLandId(landId);
        LoadModel();
        UpdateStarRes();
        charSkillManager = new CharacterSkillManager(this);
        charSkillSystem = new CharacterSkillSystem(this);
        ResetBaseInfo();
        SetModelDir(modelDir);
        // SetModelDir only raises an event, which doesn't reach a monster yet: it isn't in any list.
        UpdateModelDir();
        info.isInit = true;
        if (info.summonPosition != null) ShowEnterSceneSummonEffect(landId);
        else if (isShowAni && info.originalId < 1) ShowEnterSceneEffect(landId);
    }

    void FindNodes(SceneObject node)
    {
        var info = entityInfo;
        info.barNode = node.Find("barNode")?.Get<BarNode>();
        info.dieNode = node.Find("dieNode");
        info.starGo = node.Find("star");
        info.equipNode = node.Find("equipNode")?.Get<WornGear>();
        info.damageValueNode = node.Find("barNode/damageValue");
        info.defenseNode = node.Find("barNode/defenseNode");
        info.testBuffNode = node.Find("testBuffNode");
        info.upLvlGo = node.Find("upLvl");
        info.linkEffectGoNode = node.Find("linkEffectGo");
        info.roleNode = node.Find("roleNode");
    }

    /// <summary>
    /// Resets the unit for a new round: healthy, free, and without anything left over from the last fight. Leftovers must go
    /// first, or they would still count in the new strength.
    /// </summary>
    public void ResetBaseInfo()
    {
        var info = entityInfo;
        charSkillManager.OnReset();
        charSkillSystem.OnReset();
        info.OnReset();
        isIdle = false;
        info.isAutoPathFinding = true;
        info.trackEnemyId = info.attackEnemyId = info.skillTargetId = -1;
        hits.Clear();
        Fight.Current.Cancel(fallTimer);
        ClearLink();
        if (!GameEntityManager.IsWaring(this)) SetEntityCtrlState(EntityCtrlState.None);
        ResetBaseProperty();
        SetModelDir(info.type == ObjectType.hero ? ModelDir.right : ModelDir.left);
        spine?.OnResetGunBone();
        SetOrder();
        InitAddAttribute();
    }

    /// <summary>Recalculates its strength, and resets health and mana.</summary>
    void ResetBaseProperty()
    {
        var (info, set) = (entityInfo, entityInfo.baseAtrribute);
        Compose();
        set.SetHp(set.maxHp);
        set.SetMp(set.GetAttribute(AttributesType.initMp));
        set.shieldValue = info.buffProInfo.shieldValue = 0;
        info.UpdateAtkSpeed();
        OnUpdateProperty();
    }

    void Compose()
    {
        var (info, set) = (entityInfo, entityInfo.baseAtrribute);
        foreach (var type in Composed)
        {
            float value = info.GetEntityAttribute(type);
            set.SetAttribute(type, BaseAttribute.IsWhole(type) ? MathUtils.round(value) : value);
            if (type is AttributesType.atk or AttributesType.ap or AttributesType.atkSpeed or AttributesType.maxHp)
                info.ChangeAttribute(type, set.GetAttribute(type));
        }
    }

    /// <summary>
    /// Updates its strength when its gear or stars have changed. In a fight it stays as hurt as it was, or taking gear off
    /// and on would heal it.
    /// </summary>
    public void UpateEntityInfo()
    {
        entityInfo.equipNode?.Show(entityInfo.inWarEquipInfo.GetEquipList());
        if (entityInfo.entityCtrlState != EntityCtrlState.War)
        {
            ResetBaseProperty();
            return;
        }
        var set = entityInfo.baseAtrribute;
        float health = set.hp / Math.Max(1, set.maxHp);
        Compose();
        set.SetHp(MathUtils.round(health * set.maxHp));
        entityInfo.UpdateAtkSpeed();
        OnUpdateProperty();
    }

    /// <summary>The attributes that <see cref="Compose"/> calculates.</summary>
    static readonly AttributesType[] Composed =
    [
        AttributesType.atk, AttributesType.ap, AttributesType.atkSpeed, AttributesType.maxHp, AttributesType.maxMp,
        AttributesType.initMp, AttributesType.defense, AttributesType.physicalDefense, AttributesType.magicDefense,
        AttributesType.critRate, AttributesType.physicalCritRate, AttributesType.magicCritRate, AttributesType.evasionRate,
        AttributesType.vampireRate, AttributesType.physicalVampireRate, AttributesType.magicVampireRate,
        AttributesType.absoluteDefense, AttributesType.reboundRate, AttributesType.physicalReboundRate,
        AttributesType.magicReboundRate, AttributesType.critDamage,
    ];

    /// <summary>Applies the buffs that the player's artifacts always give, and keeps the others until their moment.</summary>
    protected virtual void InitAddAttribute() { }

    /// <summary>Takes the unit out of the fight, before it leaves the board.</summary>
    /// <param name="isExit">Whether all monsters are removed at once.</param>
    public virtual void OnDestroy(bool isExit)
    {
        entityInfo.fightEffect?.OnClearAll();
        ClearDoKill();
        hits.Clear();
        Fight.Current.Cancel(fallTimer);
        charSkillSystem.OnReset();
        Fight.Current.Cancel(startTimer);
        moveState.OnResetAll();
        FreeTile(entityInfo.landId);
    }

    /// <summary>Removes it for good, but only hides a fallen cat, which comes back in the next round.</summary>
    public void OnDie()
    {
        if (entityInfo is { type: ObjectType.hero, isRecycle: false }) SetModelAtive(false);
        else OnClearRes();
        ClearLink();
        charSkillSystem.OnReset();
        entityInfo.Do(Doing.Lies);
    }

    /// <summary>Destroys everything visible of it.</summary>
    void OnClearRes()
    {
        ClearDoKill();
        // Takes off the shield's effect first: it is attached to the unit, but reused for others.
        entityInfo.baseAtrribute.shieldValue = 0;
        BuffEffectManager.instance.ShowShield(this, false);
        entityInfo.isDestroy = true;
        entityInfo.entityGo?.Destroy();
        (entityInfo.entityGo, entityInfo.roleSpineGo, entityInfo.modelRender, spine) = (null, null, null, null);
    }

    void ClearDoKill()
    {
        entityInfo.entityGo?.KillTweens();
        entityInfo.roleSpineGo?.KillTweens();
        entityInfo.starGo?.KillTweens();
    }

    public int Stars => entityInfo.baseAtrribute.starLv;

    /// <summary>Whether it counts as dead: without health, or already falling.</summary>
    public bool IsDie => entityInfo.baseAtrribute.hp <= 0 || entityInfo.dieInfo.isDie;

    public override string ToString() => $"{entityInfo.type} {entityInfo.id} ({entityInfo.resConfigId})";
}
