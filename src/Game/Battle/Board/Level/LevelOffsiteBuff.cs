using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the temple's blessings give inside levels. Chances and factors are fractions, 0 without the blessing.</summary>
public static class LevelOffsiteBuff
{
    const int SummonUpgradeChance = 1010, CombineUpgradeChance = 1011, ReinforcementLevel = 1012, ArmyUpgradeChance = 1013,
        ArmyReplacementChance = 1014, StartingPowerBookLevel = 1015, StartingCatCoins = 1016, EliteRoundCatCoins = 1017, ItemDiscount = 1018;

    /// <summary>Coins for five finished rounds.</summary>
    public static void AddPassLevelReward() => AddCoins(EliteRoundCatCoins);

    /// <summary>Coins to begin with.</summary>
    public static void AddStartingCatCoins() => AddCoins(StartingCatCoins);

    /// <summary>A piece of gear to begin with: the higher the blessing, the better.</summary>
    public static void SetStartingPowerBookLevel()
    {
        const int Pieces = 123;
        int level = (int)AttributeManager.GetBless(StartingPowerBookLevel);
        if (level > 0 && sundry.Get(Pieces)?.parameter.At(level - 1) is > 0 and var piece) GameEquipManager.instance.AddEquip(piece);
    }

    static void AddCoins(int blessing)
    {
        if ((int)AttributeManager.GetBless(blessing) is > 0 and var coins) PlayerManager.instance.SelfPlayer.UpdateCatMoney(coins);
    }

    public static int GetReinforcementLevel() => (int)AttributeManager.GetBless(ReinforcementLevel);
    public static int GetArmyReplacementChance() => (int)AttributeManager.GetBless(ArmyReplacementChance);
    public static float GetArmyUpgradeChance() => AttributeManager.GetBless(ArmyUpgradeChance);
    public static float GetCombineUpgradeChance() => AttributeManager.GetBless(CombineUpgradeChance);
    public static float GetSummonUpgradeChance() => AttributeManager.GetBless(SummonUpgradeChance);

    /// <summary>By this factor the merchant's prices are multiplied.</summary>
    public static float GetItemdiscountValue() => 1 - AttributeManager.GetBless(ItemDiscount);
}
