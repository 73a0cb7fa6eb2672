namespace Starstack.Game;

/// <summary>The page that the shop opens at, counted from 1; without it the first.</summary>
public sealed record ShopOpenData(int Id);
