namespace Starstack.Tables;

/// <summary>What blessings are for. The rows of <see cref="temple_blessing_type"/> have the same numbers without the thousand.</summary>
public enum BlessType
{
    None = 0, LifeStealChance = 1001, AttackBonus = 1002, AbsoluteDefense = 1003, DefenseBonus = 1004, LifeBonus = 1005,
    ReflectDamage = 1006, ManaGainOnStart = 1007, SpellPowerBonus = 1008, ManaGainOnKill = 1009, SummonUpgradeChance = 1010,
    CombineUpgradeChance = 1011, ReinforcementLevel = 1012, ArmyUpgradeChance = 1013, ArmyReplacementChance = 1014,
    StartingPowerBookLevel = 1015, StartingCatCoins = 1016, EliteRoundCatCoins = 1017, ItemDiscount = 1018,
}
