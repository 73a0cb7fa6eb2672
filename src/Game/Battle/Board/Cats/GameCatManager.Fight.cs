namespace Starstack.Game;

/// <summary>The cats in the fight: how they set out, fall, and all come back for the next round.</summary>
public sealed partial class GameCatManager
{
    const int PutACatOnTheBoard = 2034;

    /// <summary>What the cats have done in the current or last fight.</summary>
    readonly Dictionary<int, DamageData> _damageDataDic = [];

    /// <summary>Whether there is no cat to fight with. If so, tells the player.</summary>
    public bool CheckCatEmpty()
    {
        if (_entities.Count > 0 && (_catInWarAreaList.Count > 0 || SetUpManger.instance.isAutoAddCat)) return false;
        GameHelp.ShowTip(PutACatOnTheBoard);
        // Moves the view to the shelf, where cats are called: the player may have swiped it away.
        LevelScene.OnStartCombine();
        return true;
    }

    /// <summary>
    /// Sends out all cats that got ready, the strongest first. If the player wants it, free places are filled from the shelf.
    /// </summary>
    public void OnStartFight()
    {
        _warCats.Clear();
        _warLiveCatEntity.Clear();
        _warAreaInitLandDic.Clear();
        _damageDataDic.Clear();
        BuffManager.instance.ForgetWaiting();
        var strongestFirst = _entities.OrderByDescending(cat => cat.Stars).ToArray();
        _entities.Clear();
        _entities.AddRange(strongestFirst);
        foreach (var cat in strongestFirst)
        {
            cat.entityInfo.DamageDataInfo.OnClearDamage();
            if (cat.entityInfo.IsOnShelf) continue;
            OnRunFight(cat);
        }
        if (State.currentMapType == MapType.main && SetUpManger.instance.isAutoAddCat)
            CheckLimitCount(LevelManager.Instance.lvlLogic.GetCatLimitCount() - _warCats.Count);
        BuffManager.instance.StartFightBuff();
    }

    /// <summary>Takes this many cats from the shelf into the fight, the strongest first, as far as there is room.</summary>
    void CheckLimitCount(int count)
    {
        foreach (var cat in _entities.ToArray())
        {
            if (count < 1) return;
            if (!cat.entityInfo.IsOnShelf || AreaManager.instance.GetReadyAreaEmptyLandId(cat.entityInfo.catInfo!.position_recommend)
                is not (>= 0 and var landId)) continue;
            cat.UpdateLandId(landId);
            OnRunFight(cat);
            count--;
        }
    }

    /// <summary>Sends a cat into the fight.</summary>
    public void OnRunFight(Entity cat)
    {
        if (!_warCats.Contains(cat))
        {
            _warCats.Add(cat);
            _warLiveCatEntity.Add(cat);
            _warAreaInitLandDic.TryAdd(cat.entityInfo.id, cat.entityInfo.landId);
        }
        ReportSurvivors(isCheck: false);
        cat.OnStartFight();
    }

    /// <summary>Takes a fallen cat off the board, but not off the list: it comes back in the next round.</summary>
    public void OnRemoveCat(int id)
    {
        if (GetCat(id) is not { } cat || !_warLiveCatEntity.Remove(cat)) return;
        int landId = cat.entityInfo.landId;
        if (GetByLandIdCat(landId) == cat) _warAreaCatDic.Remove(landId);
        cat.FreeTile(landId);
        MapManager.Map.UnLockMapTile(landId, id);
        bool wasLinked = cat.entityInfo.buffProInfo.linkTargetId > 0;
        cat.OnDie();
        if (wasLinked) UpdateLinkCat();
        ReportSurvivors(isCheck: true);
    }

    /// <summary>Tells the referee how many are left: in a match, on each side.</summary>
    void ReportSurvivors(bool isCheck)
    {
        camps.Clear();
        var referee = Fight.Current.Referee;
        bool isMatch = State.currentWarType == WarType.PVP;
        if (isMatch) referee.UpdateLiveMonsterNum(GetCampEntitys(CampType.Enemy, isSame: true).Count, isCheck: false);
        referee.UpdateLiveCatNum(isMatch ? GetCampEntitys(CampType.Player, isSame: true).Count : _warLiveCatEntity.Count, isCheck);
    }

    /// <summary>Stops all cats where they are when a match is decided.</summary>
    public void OnPvpTimeOut()
    {
        EffectManager.instance.OnClear();
        foreach (var cat in _warLiveCatEntity)
        {
            cat.SetEntityCtrlState(EntityCtrlState.None);
            cat.SetModelAnimationState(ModelState.Idle, isSkipAll: true);
        }
    }

    /// <summary>When the round is decided, frees the tiles where the cats are; they return to their own later.</summary>
    public void OnSubLevelEnd(levelResult result)
    {
        foreach (var cat in _warCats)
            if (GetByLandIdCat(cat.entityInfo.landId) == cat) _warAreaCatDic.Remove(cat.entityInfo.landId);
        // The survivors cheer by running on the spot.
        if (result == levelResult.CatWin)
            foreach (var cat in _warLiveCatEntity) cat.SetModelAnimationState(ModelState.Walk, isSkipAll: true);
    }

    /// <summary>Hides the cats of the last fight, until they return to their own tiles: the next monsters find an empty board.</summary>
    public void HideCats()
    {
        foreach (var cat in _warCats)
        {
            if (!_warAreaInitLandDic.ContainsKey(cat.entityInfo.id)) continue;
            cat.ClearLink();
            cat.SetModelAtive(false);
        }
    }

    /// <summary>Returns cats that fought to the tiles from which they set out, healed and at rest. Summoned ones are removed.</summary>
    public void OnResetCats()
    {
        foreach (var cat in _entities.ToArray())
        {
            var info = cat.entityInfo;
            if (info.isDynamic)
            {
                RemoveEntity(cat);
                continue;
            }
            // Without an entry, the cat hasn't fought, or is already back after a revival.
            if (!_warAreaInitLandDic.Remove(info.id, out int landId)) continue;
            cat.SetEntityCtrlState(EntityCtrlState.None);
            cat.GetMoveState().OnResetAll();
            info.fightEffect?.OnClearAll();
            cat.UpdateLandId(landId);
            cat.ResetBaseInfo();
            cat.StandUp();
            cat.SetModelAnimationState(ModelState.Idle, isSkipAll: true);
            cat.ShowEnterSceneEffect(landId);
        }
        UpdateLinkCat();
        ItemDropManager.instance.OnClearAll();
    }

    /// <summary>Has linking cats look for partners.</summary>
    public void UpdateLinkCat()
    {
        if (_catInWarAreaList.Count < 2) return;
        foreach (var cat in _catInWarAreaList)
            if (cat.entityInfo.catInfo?.is_connect == 1) cat.UpdateConnectTarget();
            else cat.DropBrokenLink();
    }

    /// <summary>
    /// Has linking cats look for new partners when the player has changed who gets ready. In a fight they keep theirs.
    /// </summary>
    void RenewLinks()
    {
        if (State.worldState == WorldState.Combine) UpdateLinkCat();
    }

    public void UpdateDamageData(int id)
    {
        if (GetCat(id) is { } cat) _damageDataDic[id] = Describe(cat);
    }

    /// <summary>What one side's cats have done: all that fight, or once a level is over, those that did something.</summary>
    public IEnumerable<DamageData> GetCatDamageData(CampType side = CampType.Player) =>
        (State.currentWarType != WarType.PVP && Levels.isGameOver
            ? _damageDataDic.Values : _warCats.Where(cat => cat.entityInfo.campType == side).Select(Describe)).Distinct();

    static DamageData Describe(Entity cat)
    {
        var (info, data) = (cat.entityInfo, cat.entityInfo.DamageDataInfo);
        (data.heroId, data.quality, data.star) = (info.HeroId, info.Hero?.quality ?? 0, info.baseAtrribute.starLv);
        return data;
    }

    /// <summary>A cat's tile between rounds.</summary>
    public int HomeOf(Entity cat) => _warAreaInitLandDic.GetValueOrDefault(cat.entityInfo.id, cat.entityInfo.landId);
}
