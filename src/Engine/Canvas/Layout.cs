using System.Numerics;

namespace Starstack.Engine;

/// <summary>Where content stands within a larger room.</summary>
public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Alignments
{
    /// <summary>The same as a point of a rectangle, 0 to 1 on each axis.</summary>
    public static Vector2 Share(this Alignment align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}

/// <summary>Something whose content wants a size of its own: <see cref="FitContent"/> asks for it.</summary>
public interface IContentSize
{
    Vector2 ContentSize { get; }
}

/// <summary>
/// Base of the components that place their object's children. Hidden children take no room. Switched off it leaves them
/// where they are.
/// </summary>
public abstract class Layout : Component, IContentSize
{
    /// <summary>Room between the object's edges and the children; negative lets them stand out.</summary>
    [Field] public Insets Padding { get; set; }

    [Field] public Alignment Align { get; set; }

    /// <summary>The room that the children take, with the padding.</summary>
    public abstract Vector2 ContentSize { get; }
}
