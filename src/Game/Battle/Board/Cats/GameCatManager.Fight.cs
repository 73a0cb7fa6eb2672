namespace Starstack.Game;

/// <summary>The cats in the fight.</summary>
public sealed partial class GameCatManager
{
    /// <summary>Sends a cat into the fight.</summary>
    public void OnRunFight(Entity cat)
    {
        if (!_warCats.Contains(cat))
        {
            _warCats.Add(cat);
            _warLiveCatEntity.Add(cat);
            _warAreaInitLandDic.TryAdd(cat.entityInfo.id, cat.entityInfo.landId);
        }
        Fight.Current.Referee.UpdateLiveCatNum(_warCats.Count, isCheck: false);
        cat.OnStartFight();
    }

    /// <summary>A cat has fallen. It leaves the board, but not the list: it comes back in the next round.</summary>
    void OnRemoveCat(int id)
    {
        if (GetCat(id) is not { } cat || !_warLiveCatEntity.Remove(cat)) return;
        int landId = cat.entityInfo.landId;
        if (GetByLandIdCat(landId) == cat) _warAreaCatDic.Remove(landId);
        MapManager.Map.UpdateTileValue(landId, MapData.Free);
        MapManager.Map.UnLockMapTile(landId, id);
        bool wasLinked = cat.entityInfo.buffProInfo.linkTargetId > 0;
        cat.OnDie();
        if (wasLinked) UpdateLinkCat();
        Fight.Current.Referee.UpdateLiveCatNum(_warLiveCatEntity.Count, isCheck: true);
    }

    public void UpdateLinkCat() { }

    public void UpdateDamageData(int id) { }

    public void SaveCacheCat(Entity cat) { }
}
