namespace Starstack.Game;

/// <summary>One thing that a card helps with.</summary>
public sealed class PerkLine : ScreenPart;
