using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a button: a tap hides an explanation.</summary>
public sealed class CharacterPanelController : Component
{
    public SceneObject? tooltipPanel;

    protected override void OnCreated() => Object.Get<Button>()!.Clicked.Add(() => GameObjectTools.SetActive(tooltipPanel, false));
}
