using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a screen's root: it is heard when it opens and closes.</summary>
public sealed class NonCommomPanelSound : Component
{
    public bool playOpenSound = true, playCloseSound = true;
}
