using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Something with two looks: chosen, and not.</summary>
public sealed class TestClickItem : Component
{
    public SceneObject? isSelectImage, noSelectImage;

    public void UpdateUI(bool selected)
    {
        if (isSelectImage != null) isSelectImage.Active = selected;
        if (noSelectImage != null) noSelectImage.Active = !selected;
    }
}
