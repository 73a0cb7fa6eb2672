namespace Starstack.Tables;

/// <summary>Daily limits that no table sets.</summary>
public static class Allowances
{
    public const int QuickPasses = 5, QuickPassPurchases = 5;
    public const int QuickCollections = 1, QuickCollectionsForDiamonds = 3, QuickCollectionsForAdverts = 2;

    /// <summary>What one dried fish (item 22101) gives back.</summary>
    public const int StaminaOfFish = 60;
}
