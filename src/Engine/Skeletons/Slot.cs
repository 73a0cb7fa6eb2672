namespace Starstack.Engine;

/// <summary>A place in the drawing order, with the pictures that can be shown there: the faces of a cat, or just one.</summary>
sealed record Slot(string Name, int Bone, Look[] Looks, bool Shadow)
{
    /// <summary>The numbers that a pose has for each slot.</summary>
    public const int Shown = 0, Fade = 1, Channels = 2;
}

/// <summary>A picture on a bone.</summary>
/// <param name="Rect">Where it lies relative to the bone's joint, including the empty margin.</param>
/// <param name="Margin">The margin's width, in units of the drawing.</param>
/// <param name="Small">A smaller version, for figures that are drawn small.</param>
readonly record struct Look(string Name, RectF Rect, float Margin, PagePart Large, PagePart Small);

/// <summary>A part of a page.</summary>
readonly record struct PagePart(Texture Page, RectF Uv);
