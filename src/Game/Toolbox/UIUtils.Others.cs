using Starstack.Engine;

namespace Starstack.Game;

/// <summary>For nodes outside screens. In a screen, use the members of <see cref="ScreenPart"/>.</summary>
public static partial class UIUtils
{
    public static Button? FindButton(SceneObject node, string path) => node.Find(path)?.Get<Button>();
    public static Label? FindTextMeshPro(SceneObject node, string path) => node.Find(path)?.Get<Label>();
    public static Image? FindImage(SceneObject node, string path) => node.Find(path)?.Get<Image>();
    public static SceneObject? FindGo(SceneObject node, string path) => node.Find(path);
    public static Slider? FindSlider(SceneObject node, string path) => node.Find(path)?.Get<Slider>();
    public static Group? FindCanvasGroup(SceneObject node, string path) => node.Find(path)?.Get<Group>();

    /// <summary>Writes a text on a button: the one with this id, or <paramref name="text"/> if the id is 0.</summary>
    public static void setLanguage(Button button, string childName, int langId, string text = "")
    {
        if (FindTextMeshPro(button.Object, childName) is { } label) label.Text = langId == 0 ? text : Text(langId);
    }

    /// <summary>Shows a picture from an atlas, or nothing if there is no such picture.</summary>
    public static void SetImage(Image image, string imageName, string atlasName, bool setNative = false)
    {
        image.Sprite = ResManager.Instance.LoadSprite($"{ConstConfig.ImageRoot}{atlasName}/{imageName}");
        if (setNative && image.Sprite != null) image.TakeNativeSize();
    }
}
