using System.Numerics;

namespace Starstack.Game;

/// <summary>The way of something that is thrown: it rises by a height over the higher of its two ends.</summary>
public readonly struct ParabolaPath
{
    const float Gravity = -9.8f, SpeedOfTime = 320;

    readonly Vector3 start, velocity;
    readonly float timeScale;

    /// <param name="speed">320 is as fast as things fall, 640 twice that.</param>
    public ParabolaPath(Vector3 start, Vector3 end, float height, float speed)
    {
        float top = Math.Max(start.Y, end.Y) + height, rise = Fall(top - start.Y), length = rise + Fall(top - end.Y);
        this.start = start;
        timeScale = speed / SpeedOfTime;
        velocity = new Vector3((end.X - start.X) / length, -Gravity * rise, (end.Z - start.Z) / length);
        TotalTime = length / timeScale;

        static float Fall(float depth) => MathF.Sqrt(-2 / Gravity * depth);
    }

    /// <summary>Seconds that the flight takes.</summary>
    public float TotalTime { get; }

    /// <summary>Where it is this many seconds after its start.</summary>
    public Vector3 At(float seconds)
    {
        float time = seconds * timeScale;
        return start + velocity * time + new Vector3(0, 0.5f * Gravity * time * time, 0);
    }
}
