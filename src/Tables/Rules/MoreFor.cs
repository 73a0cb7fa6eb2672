namespace Starstack.Tables;

/// <summary>
/// What one more is had for where <see cref="BuyWith"/> doesn't count: stamina, a missed day of the sign-in, and new goods on a
/// shelf.
/// </summary>
public static class MoreFor
{
    public const int Advert = 1, Diamonds = 2, Nothing = 3;
}
