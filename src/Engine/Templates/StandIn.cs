namespace Starstack.Engine;

/// <summary>Shown by images whose template names a missing sprite: a chequered square that is hard to miss.</summary>
static class StandIn
{
    public static Sprite Sprite { get; } = new("missing",
        new Texture("missing", 2, 2, () => [255, 0, 255, 255, 40, 0, 40, 255, 40, 0, 40, 255, 255, 0, 255, 255]),
        new RectF(0, 0, 1, 1), 100, 100, default);
}
