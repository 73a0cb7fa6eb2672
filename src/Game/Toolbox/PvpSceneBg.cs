namespace Starstack.Game;

/// <summary>The walk's landscape, for an arena.</summary>
public sealed class PvpSceneBg : HorizontalSceneBg;
