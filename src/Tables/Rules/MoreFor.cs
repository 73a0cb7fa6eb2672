namespace Starstack.Tables;

/// <summary>How requests pay for stamina, a missed day of the sign-in and new goods in a shop. Others use <see cref="BuyWith"/>.</summary>
public static class MoreFor
{
    public const int Advert = 1, Diamonds = 2, Nothing = 3;
}
