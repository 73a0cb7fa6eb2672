namespace Starstack.Tables;

/// <summary>How one more is paid for without <see cref="BuyWith"/>: stamina, a missed day of the sign-in, new goods in a shop.</summary>
public static class MoreFor
{
    public const int Advert = 1, Diamonds = 2, Nothing = 3;
}
