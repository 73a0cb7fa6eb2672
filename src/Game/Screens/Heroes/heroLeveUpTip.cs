namespace Starstack.Game;

/// <summary>An arrow that bobs next to a hero that can rise a level.</summary>
public sealed class heroLeveUpTip : ArrowMove
{
    public heroLeveUpTip() => (swingAmount, swingSpeed) = (10, 40);

    public void isEnoughTip(int heroId) => Object.Active = GameHelp.CanHeroLevelUp(heroId);
}
