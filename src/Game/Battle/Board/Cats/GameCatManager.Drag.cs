using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What becomes of a cat that the player moves: it goes to another tile, changes places with somebody, or merges.</summary>
public sealed partial class GameCatManager
{
    const int BoardFull = 2033;

    /// <summary>The lesson about merging covers all but the board: from the shelf nobody could be taken up again, and no window closed.</summary>
    public static bool IsHeld => GuideManger.Holding == LessonAct.MergeCats;

    /// <summary>The cat in the player's hand.</summary>
    Entity? inHand;

    /// <summary>The player has taken hold of a cat: its own light goes out, and its likes are marked.</summary>
    public void OnStartDragEntity(Entity cat)
    {
        EventName.OnstartDragEntity.Raise(cat.entityInfo.id);
        inHand = cat;
        cat.SetOrder(GameGlobalVar.dragRenderSort);
        CatMotion.Spring(cat, 0.08f);
        ShowSingleTypeCombine(cat);
    }

    /// <summary>The hand is empty again, whether the cat was carried or only pressed.</summary>
    public void OnLetGo()
    {
        inHand = null;
        ShowSameTypeCombineTips(false);
    }

    /// <summary>Lets a cat go over a tile: it stays there, changes places with who stands there, becomes one with him, or goes back.</summary>
    public void OnEndDragEntity(Entity cat, int landId)
    {
        var other = GetByLandIdCat(landId);
        bool fits = CanStand(cat, landId), merges = fits && other != null && CanMerge(cat, other);
        GameSound.PlaySound(merges ? SoundIds.MergedByHand : SoundIds.PutDown);
        if (!fits) CatMotion.GoHome(cat);
        else if (merges) ShowCombineEffect(other!, cat);
        else if (other != null) OnChange(cat, other);
        else OnEmptyLand(cat, landId);
        RenewLinks();
        EventName.SortCombinShowTip.Raise();
    }

    /// <summary>
    /// Whether a cat may come to a tile: the player's own part of the board, if nobody but a free cat stands there or is about to.
    /// During a fight the places of those who fight are kept for them.
    /// </summary>
    bool CanStand(Entity cat, int landId)
    {
        if (!Fight.Current.Referee.TakesCats(landId)) return false;
        if (GetByLandIdCat(landId) is { } other) return other != cat && IsFree(other);
        return AreaManager.instance.getLandAreaTile(landId)?.areaType switch
        {
            CombineAreaType.Combine => !IsHeld && !GameEquipManager.instance.IsUseCombineLandId(landId),
            CombineAreaType.Ready => !CheckCatInWarArea(landId) && MapManager.Map.CheckReachable(landId, cat.entityInfo.id),
            _ => false,
        };
    }

    /// <summary>Two cats change places. That never needs another place in the fight.</summary>
    void OnChange(Entity cat, Entity other)
    {
        int from = cat.entityInfo.landId, to = other.entityInfo.landId;
        CatMotion.MoveTo(other, from);
        CatMotion.MoveTo(cat, to);
        // The second to leave has taken along what marked the tile as the first one's.
        other.SetLandId(from);
        Fight.Current.Referee.OnCatMoved(from, to);
    }

    void OnEmptyLand(Entity cat, int landId)
    {
        bool wasWaiting = cat.entityInfo.IsOnShelf, getsReady = wasWaiting && !AreaManager.instance.IsCombineAreaLand(landId);
        if (getsReady && _catInWarAreaList.Count >= LevelManager.Instance.lvlLogic.GetCatLimitCount())
        {
            GameHelp.ShowTip(BoardFull);
            CatMotion.GoHome(cat);
            return;
        }
        int from = cat.entityInfo.landId;
        CatMotion.MoveTo(cat, landId);
        // Who gets ready while others fight comes back to his tile with them: before the next round all are cleared.
        if (GameEntityManager.IsWaring(cat)) _warAreaInitLandDic[cat.entityInfo.id] = landId;
        Fight.Current.Referee.OnCatMoved(from, landId);
        if (getsReady) EventName.completeGuide.Raise(LessonAct.GetReady);
    }

    /// <summary>Merges a cat that was pressed twice with its like: rather with one that gets ready than with one on the shelf, and there with the last.</summary>
    public void TwoClickAutoCombine(Entity cat)
    {
        var alike = _entities.Where(other => AreAlike(cat, other)).ToArray();
        var partner = alike.FirstOrDefault(other => !other.entityInfo.IsOnShelf) ?? alike.LastOrDefault();
        if (partner != null) OnEndDragEntity(cat, partner.entityInfo.landId);
    }
}
