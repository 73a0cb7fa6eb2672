namespace Starstack.Game;

/// <summary>Remembers when things happened, in real seconds since the start.</summary>
public sealed class GameRecordTimeManger : MonoSingleton<GameRecordTimeManger>
{
    readonly MultiStopwatchTracker _tracker = new();

    /// <summary>When the server last told the player's time in the game.</summary>
    public float OnlineRewardTime { get; private set; }

    public void SetOnlineRewardTime(float seconds) => OnlineRewardTime = seconds;

    /// <summary>Stopwatches for everybody.</summary>
    public MultiStopwatchTracker GetTracker() => _tracker;
}
