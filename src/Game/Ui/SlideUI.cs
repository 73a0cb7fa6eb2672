using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Lets a horizontal list come to rest on one of its entries: the nearest glides to the start, quicker and quicker, and its right
/// neighbour is enlarged. A quick swipe releases both again. The room "slide" of ./drive shows it.
/// </summary>
public sealed class SlideUI : Component
{
    /// <summary>Pixels a second: a faster list isn't held.</summary>
    const float Quick = 200;
    const float Large = 1.2f;

    /// <summary>The width of an entry, and how much faster the list glides each second, in pixels a frame.</summary>
    public float with = 124, snappingForce = 100;

    ScrollArea ScrollRect = null!;
    LineLayout? HLG;
    float snappingSpeed;

    /// <summary>Whether the list rests on an entry.</summary>
    public bool isSnapping { get; private set; }

    SceneObject Content => ScrollRect.Content!;

    protected override void OnCreated()
    {
        ScrollRect = Object.Get<ScrollArea>()!;
        HLG = Content.Get<LineLayout>();
    }

    protected override void OnFrame()
    {
        float x = Content.Box.Anchored.X, step = with + (HLG?.Spacing ?? 0), speed = ScrollRect.Velocity.Length();
        int entry = (int)MathF.Round(-x / step);
        if (speed < Quick && !isSnapping)
        {
            ScrollRect.Velocity = default;
            snappingSpeed += snappingForce * (float)Object.Stage.Clock.Delta;
            float target = -step * entry;
            x = Math.Abs(target - x) <= snappingSpeed ? target : x + Math.Sign(target - x) * snappingSpeed;
            Content.Box.Anchored = Content.Box.Anchored with { X = x };
            isSnapping = x == target;
            if (isSnapping) Scale(entry + 1, Large);
        }
        else if (speed > Quick)
        {
            Scale(entry + 1, 1);
            (isSnapping, snappingSpeed) = (false, 0);
        }
    }

    void Scale(int entry, float scale)
    {
        if (entry >= 1 && entry < Content.Children.Count) Content.Children[entry].LocalScale = new Vector3(scale);
    }
}
