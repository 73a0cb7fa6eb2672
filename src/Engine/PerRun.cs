namespace Starstack.Engine;

/// <summary>
/// A static value that belongs to the running game: it is made anew on its first use in each run,
/// so that a test opens a fresh game without clearing anything.
/// </summary>
public sealed class PerRun<T>(Func<T> create)
{
    T value = default!;
    int run = -1;

    public T Value
    {
        get
        {
            if (run != Stage.Run)
            {
                run = Stage.Run;
                value = create();
            }
            return value;
        }
        set
        {
            run = Stage.Run;
            this.value = value;
        }
    }
}
