namespace Starstack.Tables;

/// <summary>What more tries of a side mode are paid with, as requests say it. Missions of the town take gold, too, and nothing once they are done.</summary>
public static class BuyWith
{
    public const int Nothing = 0, Diamonds = 1, Advert = 2, Gold = 3;
}
