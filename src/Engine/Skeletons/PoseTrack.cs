namespace Starstack.Engine;

/// <summary>How a key leads on to the next one.</summary>
enum KeyWay
{
    /// <summary>Through all keys in one swing; slow only where the movement starts, turns back or ends.</summary>
    Smooth,
    Even,

    /// <summary>Stays, then jumps.</summary>
    Hold,

    /// <summary>Starts slowly and arrives at full speed, as a blow does.</summary>
    In,

    /// <summary>Leaves at full speed and arrives slowly.</summary>
    Out,
}

readonly record struct PoseKey(float Time, float Value, KeyWay Way);

/// <summary>
/// One number of a pose over the time of an animation: a chain of cubic curves. In an endless animation a short track loops on its
/// own, so that breath, tail and eyes keep their own rhythms.
/// </summary>
sealed class PoseTrack
{
    readonly float round;
    readonly float[] starts;
    readonly Piece[] pieces;

    /// <param name="target">The number's index in the pose.</param>
    /// <param name="loops">Whether the end flows into the beginning.</param>
    public PoseTrack(int target, PoseKey[] keys, bool loops)
    {
        Target = target;
        round = loops ? keys[^1].Time : 0;
        starts = Array.ConvertAll(keys, k => k.Time);
        pieces = new Piece[keys.Length];
        for (int i = 0; i < keys.Length; i++)
            pieces[i] = i + 1 < keys.Length
                ? Between(keys[i], keys[i + 1], SlopeAt(keys, i, loops), SlopeAt(keys, i + 1, loops))
                : new Piece(keys[i].Value, 0, 0, 0);
    }

    public int Target { get; }

    public float At(double seconds)
    {
        float time = (float)(round > 0 ? seconds % round : seconds);
        int i = starts.Length - 1;
        while (i > 0 && starts[i] > time) i--;
        return pieces[i].At(Math.Max(0, time - starts[i]));
    }

    static Piece Between(PoseKey from, PoseKey to, float slope, float nextSlope)
    {
        float time = to.Time - from.Time, way = to.Value - from.Value;
        if (time <= 0 || from.Way == KeyWay.Hold) return new Piece(from.Value, 0, 0, 0);
        return from.Way switch
        {
            KeyWay.Even => new Piece(from.Value, way / time, 0, 0),
            KeyWay.In => new Piece(from.Value, 0, way / (time * time), 0),
            KeyWay.Out => new Piece(from.Value, 2 * way / time, -way / (time * time), 0),
            _ => new Piece(from.Value, slope, (3 * way / time - 2 * slope - nextSlope) / time,
                (slope + nextSlope - 2 * way / time) / (time * time)),
        };
    }

    /// <summary>
    /// The speed at a key: none where the movement starts, turns or ends, else between the speeds before and after, so that no curve
    /// overshoots its keys.
    /// </summary>
    static float SlopeAt(PoseKey[] keys, int i, bool loops)
    {
        int last = keys.Length - 1;
        if (last == 0 || !loops && (i == 0 || i == last)) return 0;
        float before = Speed(keys, i == 0 ? last - 1 : i - 1), after = Speed(keys, i == last ? 0 : i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    static float Speed(PoseKey[] keys, int i)
    {
        float time = keys[i + 1].Time - keys[i].Time;
        return time <= 0 ? 0 : (keys[i + 1].Value - keys[i].Value) / time;
    }

    readonly record struct Piece(float A, float B, float C, float D)
    {
        public float At(float t) => A + t * (B + t * (C + t * D));
    }
}
