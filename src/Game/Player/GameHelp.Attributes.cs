using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What attributes start from.</summary>
public static partial class GameHelp
{
    /// <summary>A hero's own value at its level, or at level 1 if the player doesn't own it or skills are being tried out.</summary>
    public static float GetHeroInitialProperties(int heroId, AttributesType attribute) => cat.Get(heroId) is { } row
        ? HeroGrowth.Value(row, cat_lvup.Get(State.isSkillEditor ? 1 : Player.Hero(heroId)?.lv ?? 1) ?? new(), attribute) : 0;

    public static float GetMonsterInitialProperties(int monsterId, AttributesType attribute) =>
        monster.Get(monsterId) is not { } row ? 0 : attribute switch
        {
            AttributesType.atk => row.atk,
            AttributesType.ap => row.ap,
            AttributesType.atkSpeed => row.atk_speed * 0.01f,
            AttributesType.moveSpeed => row.speed,
            AttributesType.maxHp or AttributesType.curHp => row.max_hp,
            AttributesType.maxMp => row.max_mp,
            AttributesType.initMp => row.initial_mp,
            _ => 0,
        };

    /// <summary>The fraction that a hero's quality adds in fights; none in town.</summary>
    public static float GetHeroQualityBonus(int heroId, AttributesType attribute) =>
        State.worldState is WorldState.Exit or WorldState.MainCity ? 0
        : HeroGrowth.Bonus(cat_qualup.Get(State.isSkillEditor ? 1 : Player.Hero(heroId)?.quality ?? 0), attribute);

    /// <summary>The blessing that a unit gets on an attribute when it enters a fight.</summary>
    public static AttributeValue GetHeroBlessAndSkillProperties(AttributesType attribute) =>
        Blessings.On(Player, attribute, attribute switch
        {
            AttributesType.absoluteDefense => BlessType.AbsoluteDefense,
            AttributesType.curHp => BlessType.LifeBonus,
            _ => Blessings.KindOf(attribute),
        });

    /// <summary>What a hero's latest talent adds to an attribute.</summary>
    public static float GetHeroOutLevelBuffValue(int heroId, AttributesType attribute)
    {
        if (AttributeManager.GetBuffAttributeValue(heroId, attribute) is not { } buff) return 0;
        return attribute == AttributesType.atkSpeed || !buff.Flat ? buff.BuffAddAttributeValue / 10000 : buff.BuffAddAttributeValue;
    }

    /// <summary>The extra lines that pieces of a slot have at a quality, the lowest first.</summary>
    public static List<equipment_skill> GetExtraAttribute(int quality, int group) =>
        [.. EquipmentPieces.Lines(TableSet.Current, group, quality)];
}
