namespace Starstack.Game;

/// <summary>The landscape of the walk for an arena.</summary>
public sealed class PvpSceneBg : HorizontalSceneBg;
