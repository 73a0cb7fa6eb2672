namespace Starstack.Engine;

/// <summary>Settings for its object and all below: how visible it is, whether controls act, whether it stops the pointer.</summary>
public sealed class Group : Component
{
    [Field] public float Alpha { get; set; } = 1;

    /// <summary>Whether the group ignores the alpha of the groups around it.</summary>
    [Field] public bool Stays { get; set; }

    /// <summary>Whether its controls react to taps. If not, they still swallow them.</summary>
    [Field] public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer is stopped, even by an invisible group. If not, it reaches what lies behind.</summary>
    [Field] public bool BlocksHits { get; set; } = true;
}
