using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The gear of the fight that nobody wears. It lies on the shelf beside the cats, who fill it from the left; what finds no place
/// there waits for one. This file tells how pieces come and go, the others how they merge, are put on and are taken off.
/// </summary>
public sealed partial class GameEquipManager : Singleton<GameEquipManager>
{
    /// <summary>The <c>use_conditon</c> of things that aren't kept: they do at once what they are for.</summary>
    const int UsedAtOnce = 11;

    /// <summary>The <c>use_effect</c> that raises a cat. The merchant's screen makes room first, so that the player sees whom.</summary>
    public const int RaisesACat = 53;
    const double MakingRoom = 0.3;

    /// <summary>The pieces by their places on the shelf, in the order in which they came there.</summary>
    readonly OrderedDictionary<int, EquipNode> _combineEquipDic = [];

    /// <summary>Pieces that wait for a free place.</summary>
    readonly Queue<EquipInfo> _cacheEquipList = [];

    /// <summary>Things that will help in a moment. Until then they wait, too, or whoever is interrupted would have lost them.</summary>
    readonly List<EquipInfo> aboutToHelp = [];

    /// <summary>Rows of what the fallen have lost in this round. It is the player's when the round is over, so that nobody gets it twice who is interrupted.</summary>
    readonly List<int> fallen = [];

    /// <summary>What lies on the shelf, and what waits for a place or its moment; nobody may change the lists.</summary>
    public IReadOnlyCollection<EquipNode> GetCombineEquips() => _combineEquipDic.Values;
    public IReadOnlyCollection<EquipInfo> GetWaiting() => [.. _cacheEquipList, .. aboutToHelp];
    public int WaitingForPlace => _cacheEquipList.Count;

    /// <summary>Whether a piece lies on a place of the shelf.</summary>
    public bool IsUseCombineLandId(int landId) => _combineEquipDic.ContainsKey(landId);

    /// <summary>The player has got a thing.</summary>
    /// <param name="equipSkills">The lines that it has; without them it rolls its own.</param>
    public void AddEquip(int resId, IReadOnlyList<int>? equipSkills = null)
    {
        if (item.Get(resId) is not { } row) GameLog.Log($"===装备不存在==:{resId}");
        else if (row.use_conditon == UsedAtOnce) Use(row);
        else Lay(new EquipInfo(row, equipSkills ?? SkillHelp.RollEquipSkill(resId)));
    }

    /// <summary>A piece goes to the shelf, or waits for a place there. Without a shelf it goes straight to a cat.</summary>
    void Lay(EquipInfo piece)
    {
        var areas = AreaManager.instance;
        if (!Levels.plan.HasShelf) PutOnBest(piece);
        else if (areas.HasRoomOnShelf) OnGeneraterCombineEquip(piece, areas.GetCombineEmptyPosIndex(isEquip: true));
        else
        {
            _cacheEquipList.Enqueue(piece);
            areas.AwaitPlace();
            OnChanged();
        }
    }

    /// <summary>Nothing when there is no such thing any more.</summary>
    public static EquipInfo? CreateEquipInfo(int itemId, IReadOnlyList<int> equipSkills) => item.Get(itemId) is { } row ? new EquipInfo(row, equipSkills) : null;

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

    /// <summary>Has a piece count on a place of the shelf, and fly there.</summary>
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

    /// <summary>A piece has gone into another one, or somebody wears it.</summary>
    void RemoveEquip(EquipNode piece)
    {
        ResetCombineAreaLand(piece.equipInfo.landId);
        piece.equipInfo.landId = -1;
        piece.Object.Destroy();
        OnChanged();
    }

    /// <summary>Something lies otherwise on the shelf: it is lit anew.</summary>
    void OnChanged()
    {
        FindMatchEquip();
        Fight.Current.Referee.OnBoardChange();
    }

    /// <summary>Brings what waits, in its order, as far as there is room.</summary>
    public void OnRunNotInitEquip()
    {
        while (AreaManager.instance.GetCombineEmptyPosCount() > 0 && _cacheEquipList.TryDequeue(out var waiting))
            OnGeneraterCombineEquip(waiting, AreaManager.instance.GetCombineEmptyPosIndex(isEquip: true));
    }

    /// <summary>Puts the shelf's gear in order, from the right: the family with the most pieces first, or of those with equally many the one with the highest level.</summary>
    public void OnSortEquip()
    {
        Settle();
        static int Level(EquipNode piece) => piece.equipInfo.info?.level ?? 0;
        var sorted = _combineEquipDic.Values.GroupBy(piece => piece.equipInfo.info?.group ?? -piece.equipInfo.itemInfo.id)
            .OrderByDescending(family => family.Count()).ThenByDescending(family => family.Max(Level)).SelectMany(family => family.OrderByDescending(Level)).ToArray();
        bool HasCat(int landId) => Fight.Current.Cats.GetByLandIdCat(landId) != null;
        foreach (int landId in _combineEquipDic.Keys.ToArray())
            if (HasCat(landId)) _combineEquipDic.Remove(landId);
            else ResetCombineAreaLand(landId);
        foreach (var (piece, landId) in sorted.Zip(AreaManager.instance.GetCombinePosList().Reverse().Where(place => !HasCat(place)))) Put(piece, landId);
        OnChanged();
    }

    /// <summary>What merges or flies to somebody has arrived: something begins that needs all in their places.</summary>
    public void Settle()
    {
        foreach (var piece in _combineEquipDic.Values.ToArray()) piece.Object.KillTweens(complete: true);
    }

    /// <summary>The level is left, with all that nobody has put on.</summary>
    public override void Dispose()
    {
        foreach (var piece in _combineEquipDic.Values) piece.Object.Destroy();
        _combineEquipDic.Clear();
        _cacheEquipList.Clear();
        aboutToHelp.Clear();
        fallen.Clear();
    }
}
