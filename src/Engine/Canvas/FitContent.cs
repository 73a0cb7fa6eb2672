namespace Starstack.Engine;

/// <summary>Makes its object as large as its content: the children of its layout, or its text.</summary>
public sealed class FitContent : Component
{
    [Field] public bool Width { get; set; }
    [Field] public bool Height { get; set; }

    /// <summary>The maximum width. Longer text wraps.</summary>
    [Field] public float MostWidth { get; set; } = float.PositiveInfinity;

    protected override void OnCreated()
    {
        Box.Fit = this;
        Layouts.Touch(Object);
    }

    protected override void OnDestroyed()
    {
        if (Box.Fit == this) Box.Fit = null;
    }

    internal void Apply()
    {
        if (!Enabled || Object.Get<IContentSize>() is not { } content) return;
        // The width first: the height of a text depends on it.
        if (Width && Math.Min(content.ContentSize.X, MostWidth) is var width && width != Box.Width) Box.Width = width;
        if (Height && content.HeightFor(Box.Width) is var height && height != Box.Height) Box.Height = height;
    }
}
