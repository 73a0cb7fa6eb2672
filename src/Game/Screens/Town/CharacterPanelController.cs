using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Hides an explanation when its button is tapped.</summary>
public sealed class CharacterPanelController : Component
{
    public SceneObject? tooltipPanel;

    protected override void OnCreated() => Object.Get<Button>()!.Clicked.Add(() => GameObjectTools.SetActive(tooltipPanel, false));
}
