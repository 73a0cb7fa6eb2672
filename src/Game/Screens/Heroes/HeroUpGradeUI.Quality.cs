using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The second page: the current quality, the next one, and what that needs.</summary>
public sealed partial class HeroUpGradeUI
{
    const float LeftOfMiddle = 340, Middle = 540;

    void ShowQualityPage()
    {
        var steps = cat_qualup.All;
        var shown = Shown;
        if (cat_qualup.Get(shown.quality) is not { } now) return;
        bool isTop = now == steps[^1], rises = CanChange && !isTop && hero.soul_item != 0, waits = rises && shown.lv < now.cat_level;
        var next = isTop ? now : cat_qualup.Get(now.id + 1)!;
        Find<HeroQualityItem>("qualityPage/heroUpQuailtyBg/now").UpdateUI(hero.id, now);
        Find<HeroQualityItem>("qualityPage/heroUpQuailtyBg/next").UpdateUI(hero.id, next);
        SetActive("qualityPage/heroUpQuailtyBg/next", rises);
        SetActive("qualityPage/arrow", rises);
        // A single frame is in the middle.
        var frame = FindRectTransform("qualityPage/heroUpQuailtyBg/now");
        frame.Anchored = frame.Anchored with { X = rises ? LeftOfMiddle : Middle };
        FindGo("qualityPage/attributeUpBg")
            .ShowCells<HeroUpAttributeItem, AttributesType>(ConstConfig.HeroUpAttributeConfig, (row, attribute) =>
            {
                row.UpdateUI(attribute, HeroGrowth.Bonus(now, attribute), HeroGrowth.Bonus(next, attribute));
                row.Rises = rises;
            });
        List<itemInfo> price = rises && !waits
            ? [new(hero.soul_item, now.soul_number), new(cat_camp.Get(hero.camp)?.camp_soul ?? 0, now.camp_stone)] : [];
        FindGo("qualityPage/qualityUp").ShowCells<QualityPropItem, itemInfo>(price.Where(material => material.num > 0),
            (cell, material) => cell.UpdateUI(material.id, budget.Owned(material.id), material.num, isSoul: material.id == hero.soul_item));
        var (text, colour) = next.awake_skill != 0 ? (Awaken, "blue") : (RaiseQuality, "green");
        ShowButton(isTop ? HeroSteps.TopQuality : text, colour, waits ? Text(HeroSteps.LevelTooLow, now.cat_level) : null, !rises);
    }

    /// <summary>Asks for the next quality. It comes with the server's answer; a second press before that does nothing.</summary>
    void QualityUp(NetHeroBaseInfo own)
    {
        if (Answers.Awaits<Hero_quality_up>()) return;
        if (HeroSteps.ObstacleToNextQuality(TableSet.Current, own, budget.Owned) is { } obstacle)
        {
            GameHelp.Explain(obstacle);
            return;
        }
        PlayerManager.instance.playerNet.SendHeroQualityUp(hero.id);
        budget.Spend(HeroPrices.Quality(hero, cat_camp.Get(hero.camp)!, cat_qualup.Get(own.quality)!));
        Refresh();
    }

    /// <param name="heroId">The hero that has risen; another may be in view by now.</param>
    void OnQualityUp(int heroId)
    {
        bool awakes = cat_qualup.Get(Player.Hero(heroId)?.quality ?? 0) is { awake_skill: > 0 };
        if (awakes)
            GameUIManager.Open(UIModule.BreakThroughAndAwakeTip, new BreakThroughAndAwakeTip.OpenData(heroId, HeroUpGradePanelType.Awaken));
        else GameUIManager.Open(UIModule.HeroUpGradesTip, new HeroUpGradesTip.OpenData(heroId));
        Refresh();
        if (heroId == hero.id) Cheer();
        EventName.completeGuide.Raise(LessonAct.RaiseHero);
    }
}
