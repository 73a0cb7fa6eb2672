namespace Starstack.Engine;

/// <summary>
/// A static value that belongs to the running game: it is made anew on its first use in each run,
/// so that a test opens a fresh game without clearing anything.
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

    // Other threads may ask at the same moment: all get the same value, and never that of the game before.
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
