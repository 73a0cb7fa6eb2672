namespace Starstack.Bake;

/// <summary>The echo of a small room: eight walls that throw the sound to each other, a little duller each time.</summary>
sealed class Room(double seconds)
{
    /// <summary>The wall distances in samples, without common divisors.</summary>
    static readonly int[] Ways = [1009, 1201, 1361, 1553, 1733, 1931, 2141, 2357];

    const float Dullness = 0.35f;

    readonly float[][] lines = [.. Ways.Select(way => new float[way])];
    readonly float[] fades = [.. Ways.Select(way => (float)Math.Pow(0.001, way / (seconds * Tape.Rate)))];
    readonly float[] heard = new float[Ways.Length], dull = new float[Ways.Length];
    readonly int[] at = new int[Ways.Length];

    public (float Left, float Right) Pass(float left, float right)
    {
        float sum = 0;
        for (int i = 0; i < Ways.Length; i++)
        {
            dull[i] += (lines[i][at[i]] * fades[i] - dull[i]) * (1 - Dullness);
            sum += heard[i] = dull[i];
        }
        // A Householder reflection mixes all echoes without changing their energy.
        for (int i = 0; i < Ways.Length; i++)
        {
            lines[i][at[i]] = heard[i] - sum * 2 / Ways.Length + (i % 2 == 0 ? left : right);
            if (++at[i] == Ways[i]) at[i] = 0;
        }
        return (heard[0] + heard[2] - heard[4] - heard[6], heard[1] + heard[3] - heard[5] - heard[7]);
    }
}
