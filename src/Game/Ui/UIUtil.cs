using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

public static class UIUtil
{
    /// <summary>Shows or hides a group, and lets it take or pass touches accordingly.</summary>
    public static void SetAlpha(Group group, bool show) => SetAlphaCanInteractable(group, show, show);

    public static void SetAlphaCanInteractable(Group group, bool show, bool canInteractable)
    {
        group.Alpha = show ? 1 : 0;
        group.Interactable = group.BlocksHits = canInteractable;
    }

    public static void ResetTransform(SceneObject node, bool show)
    {
        node.LocalPosition = Vector3.Zero;
        node.LocalEuler = Vector3.Zero;
        node.LocalScale = Vector3.One;
        node.Active = show;
    }

    /// <summary>It swells for a moment: something good has happened to it.</summary>
    public static void Pop(this SceneObject node)
    {
        const double Half = 0.2;
        node.KillTweens();
        node.LocalScale = Vector3.One;
        node.ScaleTo(1.2f, Half).Loop(2, backAndForth: true);
    }

    /// <summary>Something of the player's has become better: it pops, and one hears it.</summary>
    public static void Celebrate(this SceneObject node)
    {
        node.Pop();
        GameSound.PlaySound(SoundIds.Grown);
    }
}
