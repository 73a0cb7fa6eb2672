namespace Starstack.Tables;

/// <summary>What more tries of a side mode are paid with, as requests say it.</summary>
public static class BuyWith
{
    public const int Diamonds = 1, Advert = 2;
}
