namespace Starstack.Game;

/// <summary>Says that the level stops or goes on.</summary>
/// <param name="IsOnPauseUI">Whether the pause screen opens.</param>
public sealed record PauseData(bool IsPause, bool IsOnPauseUI);
