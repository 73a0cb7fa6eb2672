namespace Starstack.Game;

/// <summary>An arrow that bobs beside a hero who can rise a level.</summary>
public sealed class heroLeveUpTip : ArrowMove
{
    public heroLeveUpTip() => (swingAmount, swingSpeed) = (10, 40);

    public void isEnoughTip(int heroId) => Object.Active = GameHelp.CanHeroLevelUp(heroId);
}
