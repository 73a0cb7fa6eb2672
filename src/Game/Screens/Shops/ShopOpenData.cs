namespace Starstack.Game;

/// <summary>The page that the shop opens at, counted from 1.</summary>
public sealed record ShopOpenData(int Id);
