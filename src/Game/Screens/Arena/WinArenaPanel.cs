namespace Starstack.Game;

/// <summary>A match was won.</summary>
public sealed class WinArenaPanel : ArenaEndPanel;
