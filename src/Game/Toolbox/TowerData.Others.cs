using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Badges and a way to close the statistics that the game itself doesn't use.</summary>
public sealed partial class TowerData
{
    /// <summary>The statistics of a fight close when the finger is lifted beside them.</summary>
    public bool IsOpenSortHeroDataPanel { get; private set; }

    /// <summary>1 when a hero's next level can be paid, whatever else it asks for.</summary>
    public int HeroLevelRedPoint(int heroId) => Player.Hero(heroId) is { } hero && cat_lvup.Get(hero.lv) is { type: HeroSteps.Experience or HeroSteps.Breakthrough } step
        && step.item_consume.Items().All(GameHelp.Has) && GameHelp.GetPropNum(Goods.HeroExperience) >= step.exp_number - hero.exp ? 1 : 0;

    /// <summary>1 when a hero's next quality can be paid and his level is high enough.</summary>
    public int HeroQualityRedPoint(int heroId)
    {
        if (Player.Hero(heroId) is not { } hero) return 0;
        int next = Math.Min(hero.quality + 1, cat_qualup.All.Count);
        return cat_qualup.Get(next) is { } step && step.item_consume.Items().All(GameHelp.Has)
            && GameHelp.GetPropNum(Goods.UniversalSoul) + GameHelp.GetPropNum(cat.Get(heroId)?.soul_item ?? 0) >= step.soul_number
            && hero.lv >= (cat_qualup.Get(next - 1)?.cat_level ?? 0) ? 1 : 0;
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
