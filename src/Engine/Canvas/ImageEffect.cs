using System.Numerics;

namespace Starstack.Engine;

/// <summary>A play of light on an image. Its values are set by name and read at each drawing.</summary>
public sealed class ImageEffect
{
    readonly Dictionary<string, Vector4> values = [];

    ImageEffect(EffectKind kind) => Kind = kind;

    public EffectKind Kind { get; }

    public void Set(string name, float value) => values[name] = new Vector4(value, 0, 0, 0);

    public void Set(string name, Vector4 value) => values[name] = value;

    /// <summary>The same effect with values of its own: the copies of a row each shine in their turn.</summary>
    internal ImageEffect Copy()
    {
        var copy = new ImageEffect(Kind);
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }

    /// <summary>"Flow 1" flows without end; "Sweep" passes once when told to; "Hole" is a cover with a round hole.</summary>
    internal static ImageEffect? ByName(string name) => name.Split(' ')[0].ToLowerInvariant() switch
    {
        "flow" => new ImageEffect(EffectKind.Flow),
        "sweep" => new ImageEffect(EffectKind.Sweep),
        "hole" => new ImageEffect(EffectKind.Hole),
        "grey" => new ImageEffect(EffectKind.Grey),
        _ => null,
    };

    /// <summary>The effect at this moment, in pixels of the frame.</summary>
    internal DrawEffect On(Image image)
    {
        double now = image.Object.Stage.Clock.Time;
        switch (Kind)
        {
            case EffectKind.Flow:
                return new DrawEffect(Kind, new Vector4((float)(now * 300 % 600), 600, 60, 0.35f));
            case EffectKind.Sweep:
                float width = Value("_FlowWidth");
                if (width <= 0) return DrawEffect.None;
                Span<Vector2> corners = stackalloc Vector2[4];
                image.Box.WorldCorners(corners);
                // The band leans: it enters at the lower left corner and leaves at the upper right one.
                float from = corners[0].X + corners[0].Y / 2, way = corners[2].X + corners[2].Y / 2 - from;
                float share = (float)(now - Value("_TimeOffset")) * Value("_FlowSpeed");
                return new DrawEffect(Kind, new Vector4(from + way * share, way * width, 0.6f, 0));
            case EffectKind.Hole:
                var at = values.GetValueOrDefault("_Center");
                var origin = (image.Object.GetAbove<Canvas>()?.Object ?? image.Object).Position;
                return new DrawEffect(Kind, new Vector4(origin.X + at.X, origin.Y + at.Y, Value("_Silder"), 4));
            default:
                return new DrawEffect(Kind, default);
        }
    }

    float Value(string name) => values.GetValueOrDefault(name).X;
}
