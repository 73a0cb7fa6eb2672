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

    /// <summary>Has those go that can't be read any more for a new text.</summary>
    static void MakeRoom(IBoardText text)
    {
        foreach (var other in Shown)
            if (other.IsHiddenBy(text)) other.GiveWay();
    }
}
