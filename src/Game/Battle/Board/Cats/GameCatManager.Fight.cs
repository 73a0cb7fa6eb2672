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

    public void UpdateLinkCat() { }

    public void UpdateDamageData(int id) { }

    public void SaveCacheCat(Entity cat) { }
}
