using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The two buttons that spare the player the dragging: merge all, and put the shelf in order.</summary>
public sealed partial class GameCatManager
{
    const int MergeByHand = 2041, NoPairs = 2042;

    /// <summary>Whether the button is merging many at once: what they gain is then shown at the end.</summary>
    bool isCombineing;

    /// <summary>Merges all pairs it may, then the pairs that result, until there are none.</summary>
    void OnAutoCombine()
    {
        Settle();
        var pairs = FindAutoPairs();
        if (pairs.Count == 0)
        {
            GameSound.PlaySound(SoundIds.NothingToMerge);
            GameHelp.ShowTip(FindPair() != null ? MergeByHand : NoPairs);
        }
        else
        {
            GameSound.PlaySound(SoundIds.Grown, 0.3f);
            isCombineing = true;
            for (; pairs.Count > 0; pairs = FindAutoPairs()) MergePairs(pairs);
            isCombineing = false;
            Fight.Current.After(ConstConfig.oneFrameTime, () => _entities.MaxBy(cat => cat.Stars)?.ShowChangeAttribute(_entities));
            EventName.completeGuide.Raise(LessonAct.MergeCats);
        }
        OnSortCatEntity(AreaManager.instance.GetCombinePosList().Where(place => !GameEquipManager.instance.IsUseCombineLandId(place)));
        RenewLinks();
        EventName.lvlPropertyChange.Raise();
    }

    /// <summary>All cats that the button would merge, those alike together.</summary>
    List<Entity> FindAutoPairs() =>
        [.. Pairs.Where(pair => CanAutoMerge(pair.Cat, pair.Like)).SelectMany(pair => new[] { pair.Cat, pair.Like }).Distinct()];

    void MergePairs(List<Entity> cats)
    {
        while (cats.Count > 1)
        {
            var first = cats[0];
            var partner = cats.Find(cat => CanAutoMerge(first, cat));
            cats.Remove(first);
            if (partner == null) continue;
            cats.Remove(partner);
            // If one of the two is getting ready for the fight, the one on the shelf goes.
            if (partner.entityInfo.IsOnShelf) OnUpdateEntity(first, partner);
            else OnUpdateEntity(partner, first);
        }
    }

    void OnSortCat()
    {
        Settle();
        OnSortCatEntity(AreaManager.instance.GetCombinePosList());
        // Gear that is in the cats' way makes room.
        GameEquipManager.instance.OnSortEquip();
    }

    /// <summary>
    /// Moves the cats on the shelf together, from its first place on: the hero with the most cats first, or if equal the one
    /// with the highest star; each hero's cats by stars.
    /// </summary>
    void OnSortCatEntity(IEnumerable<int> places)
    {
        var sorted = _entities.Where(cat => cat.entityInfo.IsOnShelf).GroupBy(cat => cat.entityInfo.resConfigId)
            .OrderByDescending(kind => kind.Count()).ThenByDescending(kind => kind.Max(cat => cat.Stars))
            .SelectMany(kind => kind.OrderByDescending(cat => cat.Stars)).ToArray();
        foreach (var (cat, place) in sorted.Zip(places)) CatMotion.MoveTo(cat, place);
        Fight.Current.Referee.OnBoardChange();
    }
}
