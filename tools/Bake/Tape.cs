namespace Starstack.Bake;

/// <summary>The left and right channels of a recording. On a loop the end runs on into the beginning.</summary>
sealed class Tape(int length, bool loop)
{
    /// <summary>Samples per second, as the game needs them.</summary>
    public const int Rate = 48000;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => length;
    public bool Loop => loop;

    public void Add(int at, float[] left, float[] right, float toLeft, float toRight)
    {
        for (int i = 0; i < left.Length; i++, at++)
        {
            if (at >= length && !loop) return;
            if (at >= length) at -= length;
            Left[at] += left[i] * toLeft;
            Right[at] += right[i] * toRight;
        }
    }

    /// <summary>
    /// Passes the tape through a device that remembers earlier sound, such as an echo. A loop passes twice, so that its end
    /// leads into its start.
    /// </summary>
    public void Run(Func<float, float, (float Left, float Right)> device)
    {
        if (loop)
            for (int i = 0; i < length; i++) device(Left[i], Right[i]);
        for (int i = 0; i < length; i++) (Left[i], Right[i]) = device(Left[i], Right[i]);
    }
}
