using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A box next to the path: an unguarded one jumps open, a locked one has to be paid for.</summary>
public sealed class ExpeditionBoxNode : ExpeditionHelpNode
{
    public int EventType = Expeditions.Box;

    /// <summary>Its two looks; null for a locked box, which has only one.</summary>
    public SceneObject? spriteRendererClose, spriteRendererOpen;

    protected override void OnShown() => Open(false);

    protected override void OnArrived()
    {
        if (EventType != Expeditions.Box) return;
        Open(true);
        Object.Punch(new(0, 0.5f, 0), 0.5, vibrations: 3);
    }

    void Open(bool open)
    {
        GameObjectTools.SetActive(spriteRendererClose, !open);
        GameObjectTools.SetActive(spriteRendererOpen, open);
    }
}
