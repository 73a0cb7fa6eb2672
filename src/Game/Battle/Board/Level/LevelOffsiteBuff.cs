using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the temple's blessings give inside levels. Chances and shares are fractions, 0 without the blessing.</summary>
public static class LevelOffsiteBuff
{
    /// <summary>Gives the coins for five finished rounds.</summary>
    public static void AddPassLevelReward() => AddCoins(BlessType.EliteRoundCatCoins);

    /// <summary>Gives the coins that a level begins with.</summary>
    public static void AddStartingCatCoins() => AddCoins(BlessType.StartingCatCoins);

    /// <summary>Gives the piece of gear that a level begins with: the higher the blessing, the better.</summary>
    public static void SetStartingPowerBookLevel()
    {
        const int Pieces = 123;
        int level = (int)AttributeManager.GetBless(BlessType.StartingPowerBookLevel);
        if (level > 0 && sundry.Get(Pieces)?.parameter.At(level - 1) is > 0 and var piece) GameEquipManager.instance.AddEquip(piece);
    }

    static void AddCoins(BlessType blessing)
    {
        if ((int)AttributeManager.GetBless(blessing) is > 0 and var coins) Player.UpdateCatMoney(coins);
    }

    public static int GetReinforcementLevel() => (int)AttributeManager.GetBless(BlessType.ReinforcementLevel);

    /// <summary>How often the player may swap the quartermaster's offers.</summary>
    public static int GetArmyReplacementChance() => (int)AttributeManager.GetBless(BlessType.ArmyReplacementChance);

    // unused: this blessing does nothing
    public static float GetArmyUpgradeChance() => AttributeManager.GetBless(BlessType.ArmyUpgradeChance);
    public static float GetCombineUpgradeChance() => AttributeManager.GetBless(BlessType.CombineUpgradeChance);
    public static float GetSummonUpgradeChance() => AttributeManager.GetBless(BlessType.SummonUpgradeChance);

    /// <summary>The part of its mana that a cat begins a fight with, and that a kill brings it.</summary>
    public static float GetManaGainOnStart() => AttributeManager.GetBless(BlessType.ManaGainOnStart);
    public static float GetManaGainOnKill() => AttributeManager.GetBless(BlessType.ManaGainOnKill);

    /// <summary>The factor for the merchant's prices.</summary>
    public static float GetItemdiscountValue() => 1 - AttributeManager.GetBless(BlessType.ItemDiscount);
}
