using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// A text above the board. So that heavy blows, criticals, healing and the names of skills can be read in any crowd, each looks
/// for a free place next to its unit; if there is none, the one that matters less gives way.
/// </summary>
public interface IBoardText
{
    /// <summary>A text can be read if no more than this part of it is covered.</summary>
    const float Readable = 0.1f;

    static readonly PerRun<List<IBoardText>> shown = new(() => []);

    /// <summary>All that are visible now.</summary>
    static List<IBoardText> Shown => shown.Value;

    /// <summary>Moves x just far enough that something reaching this far left and right of it is fully on the screen.</summary>
    static float OnScreen(float x, float left, float right)
    {
        const float Margin = 0.12f;
        var camera = CameraManager.Instance;
        float middle = camera.GetMainCamera().Object.Position.X, half = camera.GetScreenWidth() / 2 - Margin;
        return Math.Max(middle - half + left, Math.Min(x, middle + half - right));
    }

    /// <summary>The height in the world below all bars at the top of the screen, a boss's included.</summary>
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

    /// <summary>How much it matters now.</summary>
    float Weight { get; }

    /// <summary>Makes room for something that matters more.</summary>
    void GiveWay();

    /// <summary>The part of it that something else would cover.</summary>
    float Covered(RectF by)
    {
        var (both, all) = (Place.Cut(by).Size, Place.Size);
        return both.X > 0 ? both.X * both.Y / (all.X * all.Y) : 0;
    }

    /// <summary>Whether another text makes it unreadable.</summary>
    bool IsHiddenBy(IBoardText other) => other != this && Weight > 0 && Covered(other.Place) > Readable;

    /// <summary>Removes those that a text hides, unless they matter more.</summary>
    static void MakeRoom(IBoardText text)
    {
        foreach (var other in Shown)
            if (other.IsHiddenBy(text) && other.Weight <= text.Weight) other.GiveWay();
    }
}
