using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A gift for each of the first seven days a player signs in. If the last is a hero, its figure is shown.</summary>
public sealed class SevenLoginUI : GiftDaysPanel
{
    const string Things = "bg/day7/items", Hero = "bg/day7/hero";

    protected override void Refresh()
    {
        base.Refresh();
        int hero = cat.Get(Gifts(GiftDays.Count).At(0, 0))?.id ?? 0;
        SetActive(Things, hero == 0);
        SetActive(Hero, hero != 0);
        if (hero == 0) return;
        Find<ScreenSkeleton>(Hero + "/stand/figure").Data = HeroFigures.Of(hero);
        SetText(Hero + "/name", GameHelp.GetItemName(hero));
        SetText(Hero + "/says", HeroFigures.QuoteOf(hero));
    }

    protected override GiftState State(int day) => GiftDays.Of(Player.sevenloginGetInfo, day);
    protected override int[][] Gifts(int day) => seven_login.Get(day)?.reward ?? [];
    protected override void Take(int day) => Player.TakeFirstDay(day);
}
