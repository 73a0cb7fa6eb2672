using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How strong a unit is: by itself, with what it brings along, and with its stars, gear and current buffs.</summary>
public sealed partial class EntityInfo
{
    /// <summary>Its current health, mana and shield from a skill, and its attributes as last calculated.</summary>
    public readonly BaseAttribute baseAtrribute;

    /// <summary>What a cat brings into the fight, by attribute. Calculated once: nothing can change it until the fight is over.</summary>
    readonly Brought?[] brought = new Brought?[(int)AttributesType.magicDamageReduction + 1];

    /// <summary>What the hero's equipment and the player's artifacts add, and what research adds.</summary>
    AttributeMap? possessions, research;

    /// <summary>What buffs add at the moment.</summary>
    readonly List<(AttributesType Type, int BuffId, float Value)> contributions = [];

    /// <summary>Attributes as last calculated, and their latest rises until they are shown.</summary>
    readonly Dictionary<AttributesType, float> seen = [], rises = [];

    cat_merge? merge;
    HeroAttributes? rival;

    /// <param name="Own">By its level.</param>
    /// <param name="Flat">From the hero's equipment and artifacts.</param>
    /// <param name="Research">From the town.</param>
    /// <param name="Share">The percentages of blessings, equipment, artifacts and research, added up.</param>
    readonly record struct Brought(float Own, float Quality, float Talent, float Blessing, float Flat, float Research, float Share)
    {
        /// <summary>All plain numbers, and what they are multiplied by.</summary>
        public float Sum => Own + Flat + Research + Blessing;
        public float Factor => 1 + Quality + Share;
    }

    /// <summary>The level and quality that its owner has raised the hero to; null if the owner doesn't have it.</summary>
    public NetHeroBaseInfo? Hero => campType == CampType.Enemy ? Rival.Hero : Player.Hero(HeroId);

    HeroAttributes Rival => rival ??= Fight.Current.Referee.StrengthOf(HeroId);

    /// <summary>How much larger the stars make it.</summary>
    public float Size => merge?.multiple ?? 1;

    public void SetStarLv(int value)
    {
        baseAtrribute.starLv = value;
        merge = cat_merge.Get(value) ?? cat_merge.Get(1);
        // Monsters may have more stars.
        if (merge?.id != value && type == ObjectType.hero) Stage.Current.Log.Error($"there is no cat with {value} stars");
        EventName.UpdateStar.Raise(this);
    }

    public void SetHp(float value)
    {
        baseAtrribute.SetHp(value);
        EventName.UpdateHp.Raise(id);
    }

    public void SetMp(float value)
    {
        baseAtrribute.SetMp(value);
        EventName.UpdateMp.Raise(id);
    }

    public void SetAp(float value)
    {
        baseAtrribute.SetAttribute(AttributesType.ap, value);
        EventName.UpdateAp.Raise(this);
    }

    public void SetSp(float value)
    {
        baseAtrribute.sp = value;
        EventName.UpdateSp.Raise(this);
    }

    /// <summary>An attribute as it is now.</summary>
    /// <param name="isSkipBuff">Whether to leave out what buffs do to a cat.</param>
    public float GetEntityAttribute(AttributesType type, bool isSkipBuff = false) =>
        monsterInfo is { } row ? OfMonster(row, type) : OfCat(type, isSkipBuff);

    /// <summary>A chance as it is now, within its bounds. Blows are rolled with it.</summary>
    public float GetChance(AttributesType type) => baseAtrribute.Bound(type, GetEntityAttribute(type));

    /// <summary>What its row alone gives, for a cat at its hero's level.</summary>
    public float GetEntityInitAttribute(AttributesType type) =>
        monsterInfo is { } row
            ? GameHelp.GetMonsterInitialProperties(row.id, type) : GameHelp.GetHeroInitialProperties(catInfo?.id ?? 0, type);

    /// <summary>
    /// What a buff gives if its row states a part of an attribute: the attribute times that part, but for a chance their sum.
    /// </summary>
    public float GetPercentProperty(AttributesType type, float part, bool isSkipBuff = false)
    {
        float value = GetEntityAttribute(type, isSkipBuff);
        return BaseAttribute.IsChance(type) ? value + part : value * part;
    }

    public float GetMoveSpeed() => State.LevelEntitySpeed() * GetEntityAttribute(AttributesType.moveSpeed);

    /// <summary>The speed of its attack animations, which is its attack speed.</summary>
    public float aniAtkSpeed { get; private set; } = 1;

    public void UpdateAtkSpeed()
    {
        aniAtkSpeed = GetEntityAttribute(AttributesType.atkSpeed);
        EventName.UpdateAtkSpeed.Raise(id);
    }

    float OfCat(AttributesType type, bool isSkipBuff)
    {
        var own = brought[(int)type] ??= Bring(type);
        float gear = inWarEquipInfo.baseAtrribute.GetAttribute(type), buffs = isSkipBuff ? 0 : GetDynamicProperty(type);
        if (BaseAttribute.IsWhole(type)) buffs = MathUtils.round(buffs);
        return type switch
        {
            AttributesType.atk => own.Talent + (1 + gear) * own.Factor * own.Sum * (merge?.atk ?? 1) + buffs,
            AttributesType.ap => own.Talent + (1 + gear) * own.Factor * own.Sum * (merge?.ap ?? 1) + buffs,
            AttributesType.maxHp => own.Talent + (1 + gear) * own.Factor * own.Sum * (merge?.hp ?? 1) + buffs,
            AttributesType.atkSpeed =>
                own.Own * (own.Factor + (merge?.atk_speed ?? 0)) + own.Blessing + gear + buffs + own.Talent + own.Flat,
            AttributesType.moveSpeed => own.Sum + gear + own.Quality + buffs,
            >= AttributesType.defense and <= AttributesType.magicDefense =>
                (own.Talent + gear + own.Blessing + buffs) * own.Factor + own.Flat,
            AttributesType.absoluteDefense => (gear + own.Blessing + buffs) * own.Factor + own.Flat,
            AttributesType.critDamage => gear + buffs,
            _ when BaseAttribute.IsChance(type) => own.Quality + own.Share + gear + buffs + own.Flat,
            // These are percentages of the damage themselves, so other percentages are added to them.
            >= AttributesType.damageIncrease => own.Talent + own.Sum + own.Share + gear + buffs,
            _ => (own.Talent + own.Own + own.Blessing + gear + buffs) * own.Factor + own.Flat,
        };
    }

    Brought Bring(AttributesType type)
    {
        int hero = HeroId;
        if (campType == CampType.Enemy) return BringRival(type);
        float own = GameHelp.GetHeroInitialProperties(hero, type);
        if (State.isSkillEditor) return new(own, GameHelp.GetHeroQualityBonus(hero, type), 0, 0, 0, 0, 0);
        var blessing = GameHelp.GetHeroBlessAndSkillProperties(type);
        possessions ??= AttributeManager.GetEquipmentBaseAttributeValue(hero)
            + AttributeManager.GetEquipmentSkillAndBuffAttributeValue(hero) + AttributeManager.GetArtifactAttributeValue();
        research ??= AttributeManager.GetAllTechAttributeValue();
        return new(own, GameHelp.GetHeroQualityBonus(hero, type), GameHelp.GetHeroOutLevelBuffValue(hero, type), Number(blessing),
            Number(possessions[type]), Number(research[type]),
            blessing.PercentValue + possessions[type].PercentValue + research[type].PercentValue);

        float Number(AttributeValue value) => BaseAttribute.IsWhole(type) ? MathUtils.round(value.NumberValue) : value.NumberValue;
    }

    /// <summary>
    /// Everything a rival's hero has. What grows with its stars goes into <c>Own</c>, all else into <c>Flat</c>, which stars
    /// don't multiply.
    /// </summary>
    Brought BringRival(AttributesType type)
    {
        float value = Rival[type];
        return type <= AttributesType.maxHp ? new(value, 0, 0, 0, 0, 0, 0) : new(0, 0, 0, 0, value, 0, 0);
    }

    float OfMonster(monster row, AttributesType type)
    {
        float own = GameHelp.GetMonsterInitialProperties(row.id, type), gear = inWarEquipInfo.baseAtrribute.GetAttribute(type),
            buffs = GetDynamicProperty(type);
        return type switch
        {
            AttributesType.atk or AttributesType.ap or AttributesType.maxHp =>
                ConfigCache.instance.GetMonsterStarLvMultiple(row, baseAtrribute.starLv) * own * (1 + gear),
            AttributesType.atkSpeed => (1 + ConfigCache.instance.GetMonsterStarLvSpeed(row, baseAtrribute.starLv)) * own + gear + buffs,
            >= AttributesType.defense and <= AttributesType.evasionRate or AttributesType.absoluteDefense => own * (1 + gear + buffs),
            _ => own + gear + buffs,
        };
    }

    // What running buffs add. Each has one entry per attribute.
    public void AddPropertyValue(AttributesType type, int buffId, float value)
    {
        RemovePropertyValue(type, buffId);
        contributions.Add((type, buffId, value));
    }

    public void RemovePropertyValue(AttributesType type, int buffId)
    {
        for (int i = contributions.Count - 1; i >= 0; i--)
            if (contributions[i].Type == type && contributions[i].BuffId == buffId) contributions.RemoveAt(i);
    }

    float GetDynamicProperty(AttributesType type)
    {
        float sum = 0;
        foreach (var part in contributions)
            if (part.Type == type) sum += part.Value;
        return sum;
    }

    /// <summary>Notes a recalculated attribute, so that the player can be told when a cat's has risen.</summary>
    public void ChangeAttribute(AttributesType type, float value)
    {
        if (type == AttributesType.none || this.type != ObjectType.hero) return;
        if (seen.TryGetValue(type, out float before) && value > before && !State.isResumeLevel) rises[type] = value - before;
        seen[type] = value;
    }

    /// <summary>Forgets what has risen so far: the player needn't be told of it.</summary>
    public void ForgetRises() => rises.Clear();

    /// <summary>Returns the rises that the player hasn't seen yet, and forgets them.</summary>
    public List<AttributesFloatingText> ShowChangeAttributeTips() => ShowChangeAttributeTips([this]);

    /// <summary>The same for several units, added up.</summary>
    public static List<AttributesFloatingText> ShowChangeAttributeTips(EntityInfo[] units)
    {
        List<AttributesFloatingText> tips = [.. units.SelectMany(unit => unit.rises).GroupBy(rise => rise.Key, rise => rise.Value)
            .Select(rise => new AttributesFloatingText($"{Name(rise.Key)}+{Amount(rise.Key, rise.Sum())}", rise.Key))];
        foreach (var unit in units) unit.rises.Clear();
        return tips;

        static string Name(AttributesType type) => Text(attribute_type.Get((int)type)?.lang_id ?? 0);
        static string Amount(AttributesType type, float value) =>
            type == AttributesType.atkSpeed ? $"{MathUtils.round(value * 100)}%" : $"{MathUtils.round(value)}";
    }
}
