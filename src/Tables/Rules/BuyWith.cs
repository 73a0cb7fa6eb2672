namespace Starstack.Tables;

/// <summary>
/// How requests pay for more tries of a side mode. In the town, gold buys new missions, and collecting finished ones is free.
/// </summary>
public static class BuyWith
{
    public const int Nothing = 0, Diamonds = 1, Advert = 2, Gold = 3;
}
