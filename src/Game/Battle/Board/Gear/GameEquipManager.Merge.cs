using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What happens to a piece moved over the shelf: it goes to another place, changes places, or merges.</summary>
public sealed partial class GameEquipManager
{
    /// <summary>Whether the lesson about merging gear is on: gear can't be put on or moved to a free place then.</summary>
    static bool IsMergeLessonOn => GuideManger.RequiredAct == LessonAct.MergeGear;

    /// <summary>Whether two pieces can merge, and neither is about to do something else.</summary>
    static bool CheckEquipEqual(EquipNode piece, EquipNode other) =>
        !piece.isCombineing && !other.isCombineing && piece.equipInfo.CanMergeWith(other.equipInfo);

    public bool HasMatch(EquipNode piece) => FindMatch(piece) != null;

    EquipNode? FindMatch(EquipNode piece) => _combineEquipDic.Values.FirstOrDefault(other => CheckEquipEqual(piece, other));

    /// <summary>
    /// Lays a second piece like the last one on the shelf if no two there can merge and there is room: the lesson about that
    /// needs a pair.
    /// </summary>
    public void ProvidePair()
    {
        if (AreaManager.instance.HasRoomOnShelf && !_combineEquipDic.Values.Any(HasMatch)
            && _combineEquipDic.Values.LastOrDefault(piece => piece.equipInfo.info != null) is { } last)
            AddEquip(last.equipInfo.itemInfo.id);
    }

    /// <summary>Lights up what could merge.</summary>
    void FindMatchEquip()
    {
        foreach (var piece in _combineEquipDic.Values) piece.ShowMatch(HasMatch(piece));
    }

    /// <summary>Marks all pieces that could merge with the one in the player's hand.</summary>
    public void ShowSameTypeCombineTips(EquipNode held, bool on)
    {
        foreach (var piece in _combineEquipDic.Values) piece.PulseFaster(on && CheckEquipEqual(held, piece));
    }

    /// <summary>When a piece is pressed twice, merges it with a matching one.</summary>
    public void TwoClickAutoCombine(EquipNode piece)
    {
        if (FindMatch(piece) is { } like) OnEquipUpgradeLvl(like, piece);
    }

    /// <summary>Drops a piece over a place of the shelf, or somewhere else.</summary>
    public void OnCombineEquip(EquipNode piece, int landId)
    {
        GameSound.PlaySound(SoundIds.PutDown);
        if (_combineEquipDic.TryGetValue(landId, out var other) && other != piece)
        {
            if (CheckEquipEqual(piece, other)) OnEquipUpgradeLvl(other, piece);
            else if (other.isCombineing) piece.GoHome();
            else
            {
                int from = piece.equipInfo.landId;
                Put(piece, landId);
                Put(other, from);
            }
        }
        else if (other == null && !IsMergeLessonOn && AreaManager.instance.IsCombineAreaLand(landId))
        {
            ResetCombineAreaLand(piece.equipInfo.landId);
            Put(piece, landId);
        }
        else piece.GoHome();
        OnChanged();
    }

    /// <summary>Merges two pieces: they run into each other at the place of the one that stays.</summary>
    void OnEquipUpgradeLvl(EquipNode staying, EquipNode merged)
    {
        staying.isCombineing = merged.isCombineing = true;
        foreach (var piece in (ReadOnlySpan<EquipNode>)[staying, merged]) piece.SetOrder(GameGlobalVar.dragRenderSort);
        FindMatchEquip();
        var place = AreaManager.instance.GetLandWorldPosition(staying.equipInfo.landId);
        CarryMotion.PlayMerge(staying.Object, merged.Object, place).OnDone(() =>
        {
            GameEntityManager.instance.ShowEntityCallEffect(place);
            staying.isCombineing = false;
            staying.equipInfo.Merge(merged.equipInfo);
            staying.UpdateIcon();
            staying.SetOrder();
            RemoveEquip(merged);
            EventName.completeGuide.Raise(LessonAct.MergeGear);
        });
    }
}
