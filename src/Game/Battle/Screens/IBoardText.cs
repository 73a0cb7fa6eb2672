using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// A text above the board. So that heavy blows, criticals, healing and the names of skills can be read in any crowd, each looks
/// for a free place beside its unit; where there is none, whichever says less gives way.
/// </summary>
public interface IBoardText
{
    /// <summary>Two texts can be read when no more than this part of one is covered.</summary>
    const float Readable = 0.1f;

    static readonly PerRun<List<IBoardText>> shown = new(() => []);

    /// <summary>All that are to be seen now.</summary>
    static List<IBoardText> Shown => shown.Value;

    /// <summary>The nearest place to one in the world from which something that reaches so far to both sides is on the screen with all of it.</summary>
    static float OnScreen(float x, float left, float right)
    {
        const float Margin = 0.12f;
        var camera = CameraManager.Instance;
        float middle = camera.GetMainCamera().Object.Position.X, half = camera.GetScreenWidth() / 2 - Margin;
        return Math.Max(middle - half + left, Math.Min(x, middle + half - right));
    }

    /// <summary>The height in the world below which no bar at the top of the screen lies, that of a boss included.</summary>
    static float BelowBars
    {
        get
        {
            const float Bars = 2.7f;
            var camera = CameraManager.Instance.GetMainCamera();
            return camera.Object.Position.Y + camera.HalfHeight - Bars;
        }
    }

    /// <summary>Where it can be read.</summary>
    RectF Place { get; }

    /// <summary>How much it says now.</summary>
    float Weight { get; }

    /// <summary>Something that says more needs its place.</summary>
    void GiveWay();

    /// <summary>The part of it that something else would cover.</summary>
    float Covered(RectF by)
    {
        var (both, all) = (Place.Cut(by).Size, Place.Size);
        return both.X > 0 ? both.X * both.Y / (all.X * all.Y) : 0;
    }

    /// <summary>Whether it can't be read for another text.</summary>
    bool IsHiddenBy(IBoardText other) => other != this && Weight > 0 && Covered(other.Place) > Readable;

    /// <summary>Has those go that can't be read any more for a text that says as much.</summary>
    static void MakeRoom(IBoardText text)
    {
        foreach (var other in Shown)
            if (other.IsHiddenBy(text) && other.Weight <= text.Weight) other.GiveWay();
    }
}
