using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Small helpers for nodes of screens.</summary>
public static class UIUtils
{
    public static Button? FindButton(SceneObject node, string path) => node.Find(path)?.Get<Button>();
    public static Label? FindTextMeshPro(SceneObject node, string path) => node.Find(path)?.Get<Label>();
    public static Image? FindImage(SceneObject node, string path) => node.Find(path)?.Get<Image>();
    public static SceneObject? FindGo(SceneObject node, string path) => node.Find(path);
    public static Slider? FindSlider(SceneObject node, string path) => node.Find(path)?.Get<Slider>();
    public static Group? FindCanvasGroup(SceneObject node, string path) => node.Find(path)?.Get<Group>();

    /// <summary>Writes a button's text: that of an id, or with id 0 the given one.</summary>
    public static void setLanguage(Button button, string childName, int langId, string text = "")
    {
        if (FindTextMeshPro(button.Object, childName) is { } label) label.Text = langId == 0 ? text : Text(langId);
    }

    /// <summary>Shows a picture of an atlas; nothing when it doesn't exist.</summary>
    public static void SetImage(Image image, string imageName, string atlasName, bool setNative = false)
    {
        image.Sprite = ResManager.Instance.LoadSprite($"{ConstConfig.ImageRoot}{atlasName}/{imageName}");
        if (setNative && image.Sprite != null) image.TakeNativeSize();
    }

    /// <summary>Shows a picture; keeps the old one when it doesn't exist.</summary>
    public static void SetSprite(Image? image, string path, bool isNativeSize = false)
    {
        if (!image.Alive() || ResManager.Instance.LoadSprite(path) is not { } sprite) return;
        image.Sprite = sprite;
        if (isNativeSize) image.TakeNativeSize();
    }

    /// <summary>Shows the picture of an item; keeps the old one when it has none.</summary>
    public static void SetIcon(Image? image, int itemId) => SetSprite(image, ConstConfig.iconRoot + item.Get(itemId)?.icon);

    /// <summary>Where a place of the world is on the screen. Screens are overlays: the pixel is the node's position.</summary>
    public static Vector3 ToSreenUIPosition(Vector3 world) =>
        CameraManager.Instance.GetMainCamera().WorldToScreen(world) with { Z = 0 };

    /// <summary>The topmost object of the interface under the pointer.</summary>
    public static SceneObject? ClickObject() => Stage.Current.Input.HitsAt(Stage.Current.Input.Position) is [var top, ..] ? top : null;

    /// <summary>Whether the pointer is over the interface, so that the board shouldn't react.</summary>
    public static bool IsClickUILayer() => ClickObject() is { Layer: ObjectLayers.UI };

    /// <summary>Opens a link from a text in the browser. Texts come from servers: anything but a web page is ignored.</summary>
    public static void OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") Stage.Current.Device.OpenUrl(uri.AbsoluteUri);
        else Stage.Current.Log.Warn($"a link that is no web page was not opened: {address}");
    }
}
