using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Scales a picture in the world to the screen's width.</summary>
public sealed class SpriteSizeAdapter : Component
{
    /// <summary>The share of the screen's width that it takes.</summary>
    public float targetWidthRatio = 1;

    /// <summary>Scales the picture and returns its unscaled width, in units.</summary>
    public float AdjustSpriteSize()
    {
        if (Object.Get<WorldSprite>() is not { Rect.Width: > 0 and var width }) return 0;
        float scale = targetWidthRatio * CameraManager.Instance.GetScreenWidth() / width;
        Object.LocalScale = new(scale, scale, 1);
        State.LevelBgScaleFactor = scale;
        return width;
    }
}
