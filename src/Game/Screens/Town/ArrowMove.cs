using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Makes its node bob up and down, to be noticed.</summary>
public class ArrowMove : Component
{
    /// <summary>How far it swings up and down, in units of the screen, and how many units it moves in a second.</summary>
    public float swingAmount = 15, swingSpeed = 80;

    float middle;

    protected override void OnCreated() => middle = Object.Box.Anchored.Y;

    protected override void OnShown()
    {
        Object.Box.Anchored = Object.Box.Anchored with { Y = middle - swingAmount };
        Object.AnchorToY(middle + swingAmount, 2 * swingAmount / swingSpeed).Ease(Ease.Linear).Loop(backAndForth: true);
    }

    protected override void OnHidden() => Object.KillTweens();
}
