namespace Starstack.Game;

/// <summary>Shared stopwatches.</summary>
public sealed class GameRecordTimeManger : MonoSingleton<GameRecordTimeManger>
{
    readonly MultiStopwatchTracker _tracker = new();

    public MultiStopwatchTracker GetTracker() => _tracker;
}
