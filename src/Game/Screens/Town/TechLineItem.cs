using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The lines from a layer of the tree to the next: several sciences above come together in the middle; a single one spreads to
/// those below. A branch is green once it has been followed.
/// </summary>
public sealed class TechLineItem : Component
{
    /// <summary>
    /// All measures are even, so that outlines stay equally thick in the usual window, which shows everything at half its size.
    /// </summary>
    const float Width = 900, Bar = 34, Edge = 28, Inner = 16;
    static readonly Color Outline = Color.Parse("#4b2e22"), Ahead = Color.Parse("#cdb997"), Followed = Color.Parse("#6cc94a");

    public void SetLine(int above, int below, Func<int, bool> followed)
    {
        var branches = Enumerable.Range(0, below == 0 ? 0 : above > 1 ? above : below).ToList();
        float Middle(int branch) => 2 * MathF.Round(Width / 2 * (branch + 0.5f) / branches.Count);
        IEnumerable<(RectF, Color)> Branch(int branch, float width, Color color)
        {
            float x = Middle(branch), half = width / 2;
            var (outer, inner) = above > 1 ? (0f, Bar) : (Bar, 0f);
            yield return (new(x - half, outer, width, Bar), color);
            yield return (new(Width / 2 - half, inner, width, Bar), color);
            yield return (new(Math.Min(x, Width / 2) - half, Bar - half, Math.Abs(x - Width / 2) + width, width), color);
        }
        Object.ShowCells<Image, (RectF At, Color Color)>(
            [.. branches.SelectMany(branch => Branch(branch, Edge, Outline)),
                .. branches.Where(branch => !followed(branch)).SelectMany(branch => Branch(branch, Inner, Ahead)),
                .. branches.Where(followed).SelectMany(branch => Branch(branch, Inner, Followed))],
            (line, piece) =>
            {
                line.Color = piece.Color;
                line.Object.Box.Size = new Vector2(piece.At.Width, piece.At.Height);
                line.Object.Box.Anchored = new Vector2(piece.At.X + piece.At.Width / 2, -piece.At.Y - piece.At.Height / 2);
            });
    }
}
