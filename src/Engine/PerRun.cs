namespace Starstack.Engine;

/// <summary>
/// A static value that belongs to the running game. Each run creates it anew on first use, so tests get a
/// fresh game without clearing anything.
/// </summary>
public sealed class PerRun<T>(Func<T> create)
{
    T value = default!;
    volatile int run = -1;

    public T Value
    {
        get
        {
            if (run != Stage.Run) Begin();
            return value;
        }
        set
        {
            this.value = value;
            run = Stage.Run;
        }
    }

    // Several threads may ask at once: all get the same value, never one from the previous game.
    void Begin()
    {
        lock (create)
        {
            if (run == Stage.Run) return;
            value = create();
            run = Stage.Run;
        }
    }
}
