using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Looks at the world. <see cref="HalfHeight"/> is half the number of units that it shows from top to bottom:
/// 9.6 shows 10.8 x 19.2 units, at 100 pixels each.
/// </summary>
public sealed class Camera : Component
{
    public const float PixelsPerUnit = 100;

    /// <summary>Screens and the world are drawn on a frame of this many pixels, whatever the window's size.</summary>
    public const int FrameWidth = 1080, FrameHeight = 1920;

    public static readonly Vector2 Frame = new(FrameWidth, FrameHeight);
    public static readonly RectF WholeFrame = new(0, 0, FrameWidth, FrameHeight);

    [Field] public float HalfHeight { get; set; } = 9.6f;

    /// <summary>Whether the camera draws; if not, it only converts positions.</summary>
    [Field] public bool Draws { get; set; } = true;

    float PixelsHere => Frame.Y / 2 / HalfHeight;

    public Vector3 WorldToScreen(Vector3 world)
    {
        var off = world - Object.Position;
        return new Vector3(Frame / 2 + new Vector2(off.X, off.Y) * PixelsHere, off.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var at = (new Vector2(screen.X, screen.Y) - Frame / 2) / PixelsHere;
        return Object.Position + new Vector3(at, screen.Z);
    }

    /// <summary>From the world to the frame's pixels.</summary>
    internal Matrix3x2 View
    {
        get
        {
            var at = Object.Position;
            return Matrix3x2.CreateTranslation(-at.X, -at.Y) * Matrix3x2.CreateScale(PixelsHere) * Matrix3x2.CreateTranslation(Frame / 2);
        }
    }
}
