namespace Starstack.Engine;

/// <summary>Makes its object as large as its content: the children of its layout, or its text.</summary>
public sealed class FitContent : Component
{
    [Field] public bool Width { get; set; }
    [Field] public bool Height { get; set; }
}
