using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Small helpers for nodes of screens.</summary>
public static partial class UIUtils
{
    /// <summary>Shows a picture; keeps the old one when it doesn't exist.</summary>
    public static void SetSprite(Image? image, string path, bool isNativeSize = false)
    {
        if (!image.Alive() || ResManager.Instance.LoadSprite(path) is not { } sprite) return;
        image.Sprite = sprite;
        if (isNativeSize) image.TakeNativeSize();
    }

    /// <summary>Shows the picture of an item; keeps the old one when it has none.</summary>
    public static void SetIcon(Image? image, int itemId) => SetSprite(image, ConstConfig.iconRoot + item.Get(itemId)?.icon);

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

    /// <summary>Makes an object swell for a moment.</summary>
    /// <param name="half">Seconds until it is largest, and as many back.</param>
    public static void Pop(this SceneObject node, float by = 1.2f, double half = 0.2)
    {
        node.KillTweens();
        node.LocalScale = Vector3.One;
        node.ScaleTo(by, half).Loop(2, backAndForth: true);
    }

    /// <summary>Makes an object pop, with a sound, to show an improvement.</summary>
    public static void Celebrate(this SceneObject node)
    {
        node.Pop();
        GameSound.PlaySound(SoundIds.Grown);
    }

    /// <summary>Where a point of the world is on the screen, in pixels. The nodes of screens are placed in the same pixels.</summary>
    public static Vector3 ToSreenUIPosition(Vector3 world) =>
        CameraManager.Instance.GetMainCamera().WorldToScreen(world) with { Z = 0 };

    /// <summary>The topmost object of the interface under the pointer.</summary>
    public static SceneObject? ClickObject() => Stage.Current.Input.HitsAt(Stage.Current.Input.Position) is [var top, ..] ? top : null;

    /// <summary>Whether the pointer is over the interface, so that the board shouldn't react.</summary>
    public static bool IsClickUILayer() => ClickObject() is { Layer: ObjectLayers.UI };

    /// <summary>Opens a link in the browser. Texts with links come from servers: anything but a web page is ignored.</summary>
    public static void OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https")
            Stage.Current.Device.OpenUrl(uri.AbsoluteUri);
        else Stage.Current.Log.Warn($"a link wasn't opened, since it isn't a web page: {address}");
    }
}
