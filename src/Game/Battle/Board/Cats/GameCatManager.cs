namespace Starstack.Game;

/// <summary>
/// The player's cats on the board, and in a match the other player's, too. This file holds the lists of them; the others are
/// about how cats come, are moved, merge and fight.
/// </summary>
public sealed partial class GameCatManager : Singleton<GameCatManager>, ICats
{
    /// <summary>All cats in order of arrival; a fight puts those with more stars first.</summary>
    readonly List<Entity> _entities = [];
    readonly Dictionary<int, Entity> _entityDic = [];

    /// <summary>
    /// Each hero's cats, in the order in which the heroes came. A hero that has lost all its cats starts again at the end.
    /// </summary>
    readonly OrderedDictionary<int, List<Entity>> _catTypeDic = [];

    /// <summary>The cat on each tile, the shelf's included. A walking cat takes its entry along.</summary>
    readonly Dictionary<int, Entity> _warAreaCatDic = [];

    /// <summary>Those that get ready or fight.</summary>
    readonly List<Entity> _catInWarAreaList = [];

    /// <summary>Those that set out for the current fight, and those still alive.</summary>
    readonly List<Entity> _warCats = [], _warLiveCatEntity = [];

    /// <summary>The tile from which each of them set out, and to which it returns.</summary>
    readonly Dictionary<int, int> _warAreaInitLandDic = [];

    readonly Dictionary<(CampType, bool), List<Entity>> camps = [];

    public override void Init()
    {
        EventName.CreateRandEntity.Hear(GenerateCatEntity);
        EventName.AutoCombine.Hear(OnAutoCombine);
        EventName.SortEntity.Hear(OnSortCat);
        EventName.EntityChangeAreaType.Hear(unit =>
        {
            if (unit is CatEntity) UpdateLinkCat();
        });
        EventName.AddRandomCatUpLvl.Hear(OnRandomCatUpLvl);
        EventName.CallCatLvlUseNum.Hear(OnCallCatLvlUseNum);
    }

    // Don't change the lists
    public IReadOnlyList<Entity> GetAllEntities() => _entities;
    public IReadOnlyList<Entity> GetReadyAreaCats() => _catInWarAreaList;
    public IReadOnlyList<Entity> GetWarAreaCats() => _warCats;
    public IReadOnlyList<Entity> GetWarAreaLiveCatEntitys() => _warLiveCatEntity;

    public Entity? GetCat(int id) => _entityDic.GetValueOrDefault(id);
    public Entity? GetByLandIdCat(int landId) => _warAreaCatDic.GetValueOrDefault(landId);
    public bool CheckCatInWarArea(int landId) => _warAreaInitLandDic.ContainsValue(landId);

    public IReadOnlyList<Entity> GetCampEntitys(CampType camp, bool isSame)
    {
        if (!camps.TryGetValue((camp, isSame), out var list))
            camps[(camp, isSame)] = list = [.. _entities.Where(cat => !cat.IsDie && cat.entityInfo.campType == camp == isSame)];
        return list;
    }

    /// <summary>How many cats take up a place in the fight. A cat that has changed its shape still takes up only one.</summary>
    public int GetReadyCatCount() => _catInWarAreaList.Count(cat => cat.entityInfo.originalId < 1);

    /// <summary>Whether one more cat may get ready.</summary>
    public bool CheckReadyAreaCondition() =>
        State.worldState != WorldState.War && GetReadyCatCount() < LevelManager.Instance.lvlLogic.GetCatLimitCount();

    /// <summary>Adds a new cat, once its camp is known and before it is on a tile.</summary>
    void AddEntity(Entity cat)
    {
        _entities.Add(cat);
        _entityDic[cat.entityInfo.id] = cat;
        if (!_catTypeDic.TryGetValue(cat.entityInfo.resConfigId, out var kind)) _catTypeDic[cat.entityInfo.resConfigId] = kind = [];
        kind.Add(cat);
        camps.Clear();
    }

    /// <summary>Notes the tile that a cat has come to. The previous one is free, unless another cat is already there.</summary>
    public void UpdateCatAreaLand(int prevLandId, int landId, Entity cat)
    {
        var areas = AreaManager.instance;
        if (prevLandId != landId && GetByLandIdCat(prevLandId) == cat)
        {
            _warAreaCatDic.Remove(prevLandId);
            areas.AddComBineLandId(prevLandId);
        }
        _warAreaCatDic[landId] = cat;
        areas.RemoveComBineLandId(landId);
        UpdateReadyAreaCatCount(cat);
    }

    /// <summary>Updates the list of cats that get ready, when a cat may have come to the shelf or left it.</summary>
    void UpdateReadyAreaCatCount(Entity cat)
    {
        bool isReady = !cat.entityInfo.IsOnShelf;
        if (isReady == _catInWarAreaList.Contains(cat)) return;
        if (isReady) _catInWarAreaList.Add(cat);
        else _catInWarAreaList.Remove(cat);
        EventName.lvlPropertyChange.Raise();
    }

    /// <summary>Takes a cat off the board for good: sent home, merged into another one, or gone with the fight.</summary>
    public void RemoveEntity(Entity cat)
    {
        var info = cat.entityInfo;
        info.isRecycle = true;
        if (State.selectEntity == cat) EntityControlLogic.instance.ClearSelect();
        cat.ClearLink();
        cat.UpLvlTips(false);
        _entities.Remove(cat);
        _entityDic.Remove(info.id);
        Fight.Current.Referee.OnBoardChange();
        if (_catTypeDic.TryGetValue(info.resConfigId, out var kind) && kind.Remove(cat) && kind.Count == 0)
            _catTypeDic.Remove(info.resConfigId);
        _warCats.Remove(cat);
        _warLiveCatEntity.Remove(cat);
        _warAreaInitLandDic.Remove(info.id);
        ForgetMatches(cat);
        if (leaving == cat) leaving = null;
        camps.Clear();
        GameEquipManager.instance.GetOffEquip(cat);
        if (_catInWarAreaList.Remove(cat)) EventName.lvlPropertyChange.Raise();
        cat.OnDestroy(false);
        MapManager.Map.UnLockMapTile(info.landId, info.id);
        if (GetByLandIdCat(info.landId) == cat)
        {
            _warAreaCatDic.Remove(info.landId);
            AreaManager.instance.AddComBineLandId(info.landId);
        }
        // A place in the fight may have come free, too.
        AreaManager.instance.CheckCombineEmpty();
        cat.OnDie();
    }

    /// <summary>Removes all cats when the level is left, with their gear and with those waiting for a place.</summary>
    public override void Dispose()
    {
        foreach (var cat in _entities.ToArray())
        {
            cat.entityInfo.inWarEquipInfo.Wear([]);
            RemoveEntity(cat);
        }
        ShowMatches(); // no cat is left to merge: the tiles' lights go out
        ForgetWaiting();
    }
}
