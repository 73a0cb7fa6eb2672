namespace Starstack.Game;

/// <summary>Stopwatches for everybody.</summary>
public sealed class GameRecordTimeManger : MonoSingleton<GameRecordTimeManger>
{
    readonly MultiStopwatchTracker _tracker = new();

    public MultiStopwatchTracker GetTracker() => _tracker;
}
