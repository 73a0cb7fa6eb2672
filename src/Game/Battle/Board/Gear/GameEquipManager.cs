using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The fight's gear that no unit wears. It lies on the shelf next to the cats, which fill it from the left; pieces that find no
/// place wait for one. This file is about how pieces come and go, the others how they merge, are put on and are taken off.
/// </summary>
public sealed partial class GameEquipManager : Singleton<GameEquipManager>
{
    /// <summary>The <c>use_conditon</c> of items that aren't kept, but take effect at once.</summary>
    const int UsedAtOnce = 11;

    /// <summary>The <c>use_effect</c> that gives a random cat stars. The merchant's screen steps aside first, to show which one.</summary>
    public const int RaisesACat = 53;
    const double MakingRoom = 0.3;

    /// <summary>The pieces by their places on the shelf, in the order in which the places were taken.</summary>
    readonly OrderedDictionary<int, EquipNode> _combineEquipDic = [];

    /// <summary>Pieces that wait for a free place.</summary>
    readonly Queue<EquipInfo> _cacheEquipList = [];

    /// <summary>Items about to take effect. They are kept here so that an interruption doesn't lose them.</summary>
    readonly List<EquipInfo> aboutToHelp = [];

    /// <summary>Item ids of the gear dropped in this round. Players get it at the end, so that no interruption gives it twice.</summary>
    readonly List<int> fallen = [];

    /// <summary>What lies on the shelf, and what waits for a place or to take effect. Don't change the lists.</summary>
    public IReadOnlyCollection<EquipNode> GetCombineEquips() => _combineEquipDic.Values;
    public IReadOnlyCollection<EquipInfo> GetWaiting() => [.. _cacheEquipList, .. aboutToHelp];
    public int WaitingForPlace => _cacheEquipList.Count;

    /// <summary>Whether a piece lies on a place of the shelf.</summary>
    public bool IsUseCombineLandId(int landId) => _combineEquipDic.ContainsKey(landId);

    /// <summary>Gives the player an item.</summary>
    /// <param name="equipSkills">Its lines. If omitted, it rolls its own.</param>
    public void AddEquip(int resId, IReadOnlyList<int>? equipSkills = null)
    {
        if (item.Get(resId) is not { } row) GameLog.Log($"===装备不存在==:{resId}");
        else if (row.use_conditon == UsedAtOnce) Use(row);
        else Lay(new EquipInfo(row, equipSkills ?? SkillHelp.RollEquipSkill(resId)));
    }

    /// <summary>Lays a piece on the shelf, or lets it wait for a place there. Without a shelf it goes straight to a cat.</summary>
    void Lay(EquipInfo piece)
    {
        var areas = AreaManager.instance;
        if (!Levels.plan.HasShelf) PutOnBest(piece);
        else if (areas.HasRoomOnShelf) OnGeneraterCombineEquip(piece, areas.GetCombineEmptyPosIndex(isEquip: true));
        else
        {
            _cacheEquipList.Enqueue(piece);
            areas.AnnounceWaiting();
            OnChanged();
        }
    }

    /// <summary>Null if the item no longer exists.</summary>
    public static EquipInfo? CreateEquipInfo(int itemId, IReadOnlyList<int> equipSkills) =>
        item.Get(itemId) is { } row ? new EquipInfo(row, equipSkills) : null;

    void Use(item row)
    {
        if (row.use_effect != RaisesACat)
        {
            GamePropsManager.instance.UseProps(row.id);
            return;
        }
        EventName.DecreaseFirePanel.Raise();
        var thing = new EquipInfo(row, []);
        aboutToHelp.Add(thing);
        Fight.Current.After(MakingRoom, () =>
        {
            aboutToHelp.Remove(thing);
            GamePropsManager.instance.UseProps(row.id);
        });
    }

    /// <summary>Lays a new piece on a free place of the shelf.</summary>
    public void OnGeneraterCombineEquip(EquipInfo piece, int landId)
    {
        var node = LevelResCache.instance.GetResGo(ConstConfig.equipNodeName)!.Copy(State.EquipNode).Get<EquipNode>()!;
        piece.landId = landId;
        SetCombineAreaLand(node, landId);
        node.Appear(piece);
        OnChanged();
    }

    /// <summary>Gives a piece a place on the shelf, and flies it there.</summary>
    void Put(EquipNode piece, int landId)
    {
        SetCombineAreaLand(piece, landId);
        piece.equipInfo.landId = landId;
        piece.GoHome();
    }

    void SetCombineAreaLand(EquipNode piece, int landId)
    {
        _combineEquipDic[landId] = piece;
        AreaManager.instance.RemoveComBineLandId(landId);
    }

    /// <summary>Frees a place of the shelf.</summary>
    void ResetCombineAreaLand(int landId)
    {
        if (_combineEquipDic.Remove(landId)) AreaManager.instance.AddComBineLandId(landId);
    }

    /// <summary>Removes a piece that has merged into another one, or is worn now.</summary>
    void RemoveEquip(EquipNode piece)
    {
        ResetCombineAreaLand(piece.equipInfo.landId);
        piece.equipInfo.landId = -1;
        piece.Object.Destroy();
        OnChanged();
    }

    /// <summary>Updates the shelf's lights after a change, and has the level saved.</summary>
    void OnChanged()
    {
        FindMatchEquip();
        Fight.Current.Referee.OnBoardChange();
    }

    /// <summary>Lays waiting pieces on the shelf in order, as far as there is room.</summary>
    public void OnRunNotInitEquip()
    {
        while (AreaManager.instance.GetCombineEmptyPosCount() > 0 && _cacheEquipList.TryDequeue(out var waiting))
            OnGeneraterCombineEquip(waiting, AreaManager.instance.GetCombineEmptyPosIndex(isEquip: true));
    }

    /// <summary>Sorts the shelf's gear from the right: families with the most pieces first, or if equal the highest level.</summary>
    public void OnSortEquip()
    {
        Settle();
        static int Level(EquipNode piece) => piece.equipInfo.info?.level ?? 0;
        var sorted = _combineEquipDic.Values.GroupBy(piece => piece.equipInfo.info?.group ?? -piece.equipInfo.itemInfo.id)
            .OrderByDescending(family => family.Count()).ThenByDescending(family => family.Max(Level))
            .SelectMany(family => family.OrderByDescending(Level)).ToArray();
        bool HasCat(int landId) => Fight.Current.Cats.GetByLandIdCat(landId) != null;
        foreach (int landId in _combineEquipDic.Keys.ToArray())
            if (HasCat(landId)) _combineEquipDic.Remove(landId);
            else ResetCombineAreaLand(landId);
        foreach (var (piece, landId) in sorted.Zip(AreaManager.instance.GetCombinePosList().Reverse().Where(place => !HasCat(place))))
            Put(piece, landId);
        OnChanged();
    }

    /// <summary>Completes all merges and flights, for code that needs all gear in place.</summary>
    public void Settle()
    {
        foreach (var piece in _combineEquipDic.Values.ToArray()) piece.Object.KillTweens(complete: true);
    }

    /// <summary>Removes all unworn gear when the level is left.</summary>
    public override void Dispose()
    {
        foreach (var piece in _combineEquipDic.Values) piece.Object.Destroy();
        _combineEquipDic.Clear();
        _cacheEquipList.Clear();
        aboutToHelp.Clear();
        fallen.Clear();
    }
}
