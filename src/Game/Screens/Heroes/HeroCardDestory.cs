using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place of the line-up with the hero that stands there.</summary>
public sealed class HeroCardDestory : QualityCell
{
    /// <summary>The hero; 0 for an empty place.</summary>
    public int id { get; private set; }

    /// <summary>Shows the hero with its level, and an arrow if it can rise a level.</summary>
    public void UpdateUI(int heroId)
    {
        bool isOther = id != heroId;
        id = heroId;
        var own = Player.Hero(heroId);
        SetGround(cat_qualup.Get(own?.quality ?? 0)?.catlistQualityName ?? "item-frame-empty");
        Write("level", own == null ? null : LangageContent.Level(own.lv));
        Show("figure", own != null);
        if (own != null && isOther)
        {
            var figure = Find<ScreenSkeleton>("figure/hero");
            HeroFigures.Show(figure, heroId);
            // A hero that takes a place shows its attack.
            figure.Skeleton.PlayOneShot("attack");
        }
        Find<heroLeveUpTip>("arrow").isEnoughTip(heroId);
        Show("redPoint", own != null && (GameHelp.CanHeroRise(heroId) || Player.IsNewHero(heroId)));
    }
}
