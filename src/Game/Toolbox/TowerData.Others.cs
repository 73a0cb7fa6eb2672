using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Unused by the game itself; for code that extends it.</summary>
public sealed partial class TowerData
{
    /// <summary>Whether the statistics of a fight close when a finger is lifted outside all screens.</summary>
    public bool IsOpenSortHeroDataPanel { get; private set; }

    /// <summary>1 if a hero's next level can be paid for, whatever else it needs; always 0 for an awakening.</summary>
    public int HeroLevelRedPoint(int heroId) => Player.Hero(heroId) is { } hero
        && cat_lvup.Get(hero.lv) is { type: HeroSteps.Experience or HeroSteps.Breakthrough } step && step != cat_lvup.All[^1]
        && step.item_consume.Items().All(GameHelp.CanAfford)
            && GameHelp.GetPropNum(Goods.HeroExperience) >= step.exp_number - hero.exp ? 1 : 0;

    /// <summary>1 if a hero's next quality can be paid for, universal souls included, and its level is high enough.</summary>
    public int HeroQualityRedPoint(int heroId)
    {
        return Player.Hero(heroId) is { } hero
            && HeroSteps.ObstacleToNextQuality(TableSet.Current, hero, WithUniversalSouls) == null ? 1 : 0;

        int WithUniversalSouls(int id) =>
            Goods.Capped((long)GameHelp.GetPropNum(id) + (id == cat.Get(heroId)?.soul_item ? GameHelp.GetPropNum(Goods.UniversalSoul) : 0));
    }

    public void AddCloseSort()
    {
        RemoveCloseSort();
        IsOpenSortHeroDataPanel = true;
        InputEventManager.Instance.onFinger1EndEvent += CloseSort;
    }

    public void RemoveCloseSort()
    {
        IsOpenSortHeroDataPanel = false;
        InputEventManager.Instance.onFinger1EndEvent -= CloseSort;
    }

    static void CloseSort(Vector3 at)
    {
        if (!UIUtils.IsClickUILayer()) GameUIManager.Close(UIModule.SortHeroDataPanel);
    }
}
