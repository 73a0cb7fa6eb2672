namespace Starstack.Tables;

/// <summary>How requests pay for more tries of a side mode. Missions of the town also take gold, and nothing once they are done.</summary>
public static class BuyWith
{
    public const int Nothing = 0, Diamonds = 1, Advert = 2, Gold = 3;
}
