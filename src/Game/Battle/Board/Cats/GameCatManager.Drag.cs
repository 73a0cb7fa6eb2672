using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What happens to a cat that the player moves: it goes to another tile, changes places with another, or merges.</summary>
public sealed partial class GameCatManager
{
    const int BoardFull = 2033;

    /// <summary>
    /// Whether the merging lesson is on. It covers all but part of the board, so the player couldn't take a cat off the shelf
    /// again, or close a window.
    /// </summary>
    public static bool IsMergeLessonOn => GuideManger.RequiredAct == LessonAct.MergeCats;

    /// <summary>The cat in the player's hand.</summary>
    Entity? inHand;

    /// <summary>Called when the player has pressed a cat: it stops shining, and those that it can merge with are marked.</summary>
    public void OnStartDragEntity(Entity cat)
    {
        EventName.OnstartDragEntity.Raise(cat.entityInfo.id);
        inHand = cat;
        cat.SetOrder(GameGlobalVar.dragRenderSort);
        CatMotion.Spring(cat, 0.08f);
        ShowSingleTypeCombine(cat);
    }

    /// <summary>Called when the hand is empty again, whether the cat was carried or only pressed.</summary>
    public void OnLetGo()
    {
        inHand = null;
        ShowSameTypeCombineTips(false);
    }

    /// <summary>Drops a cat over a tile: it stays there, changes places or merges with the cat there, or goes back.</summary>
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
    /// Whether a cat may go to a tile: it has to be in the player's part of the board, and empty or taken by a cat that can be
    /// moved. Reserved tiles are out, and so are those to which fighting cats will return.
    /// </summary>
    bool CanStand(Entity cat, int landId)
    {
        if (!Fight.Current.Referee.TakesCats(landId)) return false;
        if (GetByLandIdCat(landId) is { } other) return other != cat && IsFree(other);
        return AreaManager.instance.getLandAreaTile(landId)?.areaType switch
        {
            CombineAreaType.Combine => !IsMergeLessonOn && !GameEquipManager.instance.IsUseCombineLandId(landId),
            CombineAreaType.Ready => !CheckCatInWarArea(landId) && MapManager.Map.CheckReachable(landId, cat.entityInfo.id),
            _ => false,
        };
    }

    /// <summary>Makes two cats change places. As many fight as before, so there is no limit to check.</summary>
    void OnChange(Entity cat, Entity other)
    {
        int from = cat.entityInfo.landId, to = other.entityInfo.landId;
        CatMotion.MoveTo(other, from);
        CatMotion.MoveTo(cat, to);
        // The other cat couldn't reserve its new tile while the dropped one still held it, so it does now.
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
        // The map is cleared before the next round, and only cats with an entry are put back: those placed during the fight need one, too.
        if (GameEntityManager.IsWaring(cat)) _warAreaInitLandDic[cat.entityInfo.id] = landId;
        Fight.Current.Referee.OnCatMoved(from, landId);
        if (getsReady) EventName.completeGuide.Raise(LessonAct.GetReady);
    }

    /// <summary>
    /// When a cat is pressed twice, merges it with a matching one: preferably one that gets ready, else the newest on the shelf.
    /// Cats with all stars change places instead.
    /// </summary>
    public void TwoClickAutoCombine(Entity cat)
    {
        var alike = _entities.Where(other => AreAlike(cat, other)).ToArray();
        var partner = alike.FirstOrDefault(other => !other.entityInfo.IsOnShelf) ?? alike.LastOrDefault();
        if (partner != null) OnEndDragEntity(cat, partner.entityInfo.landId);
    }
}
