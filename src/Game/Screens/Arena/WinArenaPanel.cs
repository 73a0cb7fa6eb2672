namespace Starstack.Game;

/// <summary>The result of a match that was won.</summary>
public sealed class WinArenaPanel : ArenaEndPanel;
