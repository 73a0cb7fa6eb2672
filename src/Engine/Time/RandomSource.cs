namespace Starstack.Engine;

/// <summary>A random source: the same seed gives the same numbers.</summary>
public sealed class RandomSource(int seed)
{
    readonly Random random = new(seed);

    /// <summary>
    /// A whole number from <paramref name="from"/> up to, but not including, <paramref name="to"/>; <paramref name="from"/> when
    /// there is none.
    /// </summary>
    public int Range(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number from 0 to below 1: a chance of 1 never fails.</summary>
    public float Next() => random.NextSingle();

    public float Range(float from, float to) => from + (to - from) * Next();
}
