using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a screen's root: sounds for its opening and closing.</summary>
public sealed class NonCommomPanelSound : Component
{
    public bool playOpenSound = true, playCloseSound = true;
}
