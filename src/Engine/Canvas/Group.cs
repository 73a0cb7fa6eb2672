namespace Starstack.Engine;

/// <summary>Settings for everything below: how visible it is, whether controls act, whether it stops the pointer.</summary>
public sealed class Group : Component
{
    [Field] public float Alpha { get; set; } = 1;

    /// <summary>Keeps its own alpha while the groups around it fade.</summary>
    [Field] public bool Stays { get; set; }

    /// <summary>Off: controls below swallow taps and do nothing.</summary>
    [Field] public bool Interactable { get; set; } = true;

    /// <summary>Off: the pointer goes through to what lies behind. An invisible group still stops it while this is on.</summary>
    [Field] public bool BlocksHits { get; set; } = true;
}
