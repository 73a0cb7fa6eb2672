using Starstack.Engine;

namespace Starstack.Game;

/// <summary>An arrow that bobs beside a hero who can rise a level.</summary>
public sealed class heroLeveUpTip : Component
{
    public float swingAmount = 10, swingSpeed = 40;

    /// <summary>Where it stands at rest.</summary>
    float rest;

    public void isEnoughTip(int heroId) => Object.Active = GameHelp.CanHeroLevelUp(heroId);

    protected override void OnShown()
    {
        rest = Box.Anchored.Y;
        Box.Anchored = Box.Anchored with { Y = rest - swingAmount };
        Object.AnchorToY(rest + swingAmount, 2 * swingAmount / swingSpeed).Ease(Ease.Linear).Loop(backAndForth: true);
    }

    protected override void OnHidden()
    {
        Object.KillTweens();
        Box.Anchored = Box.Anchored with { Y = rest };
    }
}
