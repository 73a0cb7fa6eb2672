using System.Numerics;

namespace Starstack.Engine;

/// <summary>An effect on an image, computed each time it is drawn. Copies of an image have their own.</summary>
public abstract class ImageEffect
{
    /// <summary>Finds an effect by the first word of a name: "Flow 1" is a flow, too.</summary>
    internal static ImageEffect? ByName(string name) => name.Split(' ')[0].ToLowerInvariant() switch
    {
        "flow" => new FlowEffect(),
        "sweep" => new SweepEffect(),
        "hole" => new HoleEffect(),
        "grey" => new GreyEffect(),
        _ => null,
    };

    internal ImageEffect Copy() => (ImageEffect)MemberwiseClone();

    /// <summary>The effect at this moment, in pixels of the frame.</summary>
    internal abstract DrawEffect On(Image image);
}

/// <summary>Bands of light flow across without end.</summary>
public sealed class FlowEffect : ImageEffect
{
    const float Speed = 300, Apart = 600, Width = 60, Strength = 0.35f;

    internal override DrawEffect On(Image image) =>
        new(EffectKind.Flow, new Vector4((float)(image.Object.Stage.Clock.Time * Speed % Apart), Apart, Width, Strength));
}

/// <summary>A band of light that passes once for each call of <see cref="Pass"/>.</summary>
public sealed class SweepEffect : ImageEffect
{
    const float Strength = 0.6f;

    double began;
    float width, speed;

    /// <param name="now">The game time at which it enters.</param>
    /// <param name="width">The band's share of the image.</param>
    /// <param name="speed">How often it would pass in a second.</param>
    public void Pass(double now, float width, float speed) => (began, this.width, this.speed) = (now, width, speed);

    public void End() => width = 0;

    internal override DrawEffect On(Image image)
    {
        if (width <= 0) return DrawEffect.None;
        Span<Vector2> corners = stackalloc Vector2[4];
        image.Box.WorldCorners(corners);
        // The band leans: it enters at the lower left corner and leaves at the upper right one.
        float from = corners[0].X + corners[0].Y / 2, way = corners[2].X + corners[2].Y / 2 - from;
        float share = (float)(image.Object.Stage.Clock.Time - began) * speed;
        return new DrawEffect(EffectKind.Sweep, new Vector4(from + way * share, way * width, Strength, 0));
    }
}

/// <summary>A hole in a cover that follows a node and shows all of it.</summary>
public sealed class HoleEffect : ImageEffect
{
    public SceneObject? Around { get; set; }

    /// <summary>The corner radius in pixels; the hole is then as large as the node. With 0, it is a circle around the node.</summary>
    public float Rounding { get; set; }

    internal override DrawEffect On(Image image)
    {
        if (!Around.Alive()) return DrawEffect.None;
        Span<Vector2> corners = stackalloc Vector2[4];
        Around.Box.WorldCorners(corners);
        var (middle, half) = ((corners[0] + corners[2]) / 2, (corners[2] - corners[0]) / 2);
        if (Rounding == 0) half = new Vector2(half.Length());
        return new DrawEffect(EffectKind.Hole, new Vector4(middle, half.X, half.Y), Rounding > 0 ? Rounding : half.X);
    }
}

public sealed class GreyEffect : ImageEffect
{
    internal override DrawEffect On(Image image) => new(EffectKind.Grey, default);
}
