using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A grid of diamonds that grows from corner to corner until it covers the screen, or shrinks away again.</summary>
public sealed class Wipe : ScreenVisual
{
    const int Columns = 6, Rows = 11;

    /// <summary>Seconds from the first diamond's start to the last one's end.</summary>
    const double Length = 0.9;

    /// <summary>The share of the time that one diamond takes.</summary>
    const float Own = 0.45f;

    static readonly Color Paper = Color.Parse("#4b2e22");

    public bool Covers;
    double time;

    protected override void OnShown() => time = 0;

    protected override void OnFrame() => time += Object.Stage.Clock.RealDelta;

    public override void Draw(DrawList list)
    {
        var rect = Box.Rect;
        float cell = rect.Width / Columns, whole = cell * 1.45f;
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                float start = (column + row) / (float)(Columns + Rows) * (1 - Own);
                float share = Math.Clamp(((float)(time / Length) - start) / Own, 0, 1);
                float size = whole * (Covers ? Ease.OutQuad(share) : 1 - Ease.InQuad(share));
                if (size <= 0) continue;
                var at = new Vector2(rect.X + (column + 0.5f) * cell, rect.Top - (row + 0.5f) * cell);
                var turned = Matrix3x2.CreateRotation(MathF.PI / 4) * Matrix3x2.CreateTranslation(at) * Object.ToWorldMatrix;
                list.Quad(turned, new RectF(-size / 2, -size / 2, size, size), null, default, Paper);
            }
    }
}
