namespace Starstack.Engine;

/// <summary>Keeps one of its toggles on. The former one reports off before the new one reports on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>The toggle that is on may be switched off, too.</summary>
    [Field] public bool AllowsNone { get; set; }
}
