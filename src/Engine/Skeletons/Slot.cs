namespace Starstack.Engine;

/// <summary>A place in the order of drawing, with the pictures that can stand there: the faces of a cat, or just one.</summary>
sealed record Slot(string Name, int Bone, Look[] Looks, bool Shadow)
{
    /// <summary>The numbers that a pose has for each slot.</summary>
    public const int Shown = 0, Fade = 1, Channels = 2;
}

/// <summary>A picture on a bone.</summary>
/// <param name="Rect">Where it lies, seen from the bone's joint, with the empty margin around it.</param>
/// <param name="Margin">How wide that is, in units of the drawing.</param>
/// <param name="Small">The same in small, for figures that are drawn small.</param>
readonly record struct Look(string Name, RectF Rect, float Margin, PagePart Large, PagePart Small);

/// <summary>A part of a page.</summary>
readonly record struct PagePart(Texture Page, RectF Uv);
