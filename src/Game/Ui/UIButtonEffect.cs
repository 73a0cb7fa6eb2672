using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Makes a button look disabled. It still answers a tap, to say why it does nothing.</summary>
public sealed class UIButtonEffect : Component
{
    public Image? btnImage;
    public string normalName = "button-blue", grayName = "button-grey";

    protected override void OnCreated() => btnImage ??= Object.Get<Image>();

    public void SetButtonGrayImage() => UIUtils.SetSprite(btnImage, grayName);
    public void SetButtonNormalImage() => UIUtils.SetSprite(btnImage, normalName);
}
