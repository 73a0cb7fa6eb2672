using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Text on a canvas, with tags for colours, sizes, links and pictures (<see cref="RichText"/>). Text too long for its rectangle
/// shrinks a little before it overflows.
/// </summary>
public class Label : ScreenVisual, IContentSize
{
    readonly TextBlock block = new();

    [Field]
    public string Text
    {
        get => block.Text;
        set
        {
            value ??= "";
            if (block.Text == value) return;
            block.Text = value;
            Layouts.Touch(Object);
        }
    }

    [Field]
    public float Size
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Layouts.Touch(Object);
        }
    } = 36;

    /// <summary>How the lines are aligned in the rectangle.</summary>
    [Field] public Alignment Align { get; set; } = Alignment.Center;

    /// <summary>Whether to break lines that are longer than the rectangle.</summary>
    [Field] public bool Wraps { get; set; } = true;

    /// <summary>Whether to shrink text that doesn't fit.</summary>
    [Field] public bool Shrinks { get; set; } = true;

    /// <summary>Width of the outline in pixels; 0 for none. Half of it is seen.</summary>
    [Field] public float Outline { get; set; }

    [Field] public Color OutlineColor { get; set; } = Color.Parse("#4b2e22");

    /// <summary>Extra space between lines.</summary>
    [Field] public float LineSpacing { get; set; }

    /// <summary>Whether commas and full stops sit low, as in simplified Chinese. Set with the language.</summary>
    public static bool LowPunctuation { get => TextBlock.LowPunctuation; set => TextBlock.LowPunctuation = value; }

    /// <summary>The size of the text without automatic line breaks.</summary>
    public Vector2 ContentSize => block.Measure(Size, float.PositiveInfinity, LineSpacing);

    /// <summary>The height of the text at a given width.</summary>
    public float HeightFor(float width) => block.Measure(Size, width, LineSpacing).Y;

    /// <summary>The rectangle of a drawn character in the label's own space; past the last one, the end of the text.</summary>
    public RectF BoxOf(int index)
    {
        Fit();
        var (box, origin) = (block.BoxOf(index), Box.Rect.Min);
        return new RectF(box.X + origin.X, box.Y + origin.Y, box.Width, box.Height);
    }

    /// <summary>The number of characters that show.</summary>
    public int Count
    {
        get
        {
            Fit();
            return block.Layout.Placed.Count;
        }
    }

    /// <summary>The id of the link at a point in the world, or null.</summary>
    public string? LinkAt(Vector2 world)
    {
        Fit();
        var local = Object.ToLocal(new Vector3(world, 0));
        return block.LinkAt(new Vector2(local.X, local.Y) - Box.Rect.Min);
    }

    void Fit() => block.Fit(Size, Box.Size, Align, Wraps, Shrinks, LineSpacing);

    public override void Draw(DrawList list)
    {
        if (block.Text.Length == 0) return;
        Fit();
        block.Draw(list, Object.ToWorldMatrix, Box.Rect.Min, Color, Outline, OutlineColor);
    }
}
