using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What to feed a piece with: other pieces, and this many scrolls.</summary>
public sealed record EquipmentMaterial(EquipmentObj EquipmentBaseMaterial, List<EquipmentObj> SupplementaryEquipmentObjList, int Scrolls);

/// <summary>
/// Proposes what to feed pieces with: scrolls first, then the least valuable other pieces. Batches use the best ones instead.
/// </summary>
public static class EquipmentHelp
{
    static (int Id, int Worth) Scroll(EquipmentObj target) => EquipmentPieces.Scroll(TableSet.Current, target.id);

    /// <summary>Sorts pieces, the least valuable first.</summary>
    public static IEnumerable<EquipmentObj> SortMinQualityEquip(IEnumerable<EquipmentObj> pieces) =>
        pieces.OrderBy(piece => (Worth(piece), piece.lv, item.Get(piece.id)?.subclass ?? 0))
            .ThenByDescending(piece => (piece.id, piece.uid));

    public static (int Quality, int Stars) Worth(EquipmentObj piece) =>
        (item.Get(piece.id)?.quality ?? 0, equipment.Get(piece.id)?.level ?? 0);

    /// <summary>Whether a piece may be proposed as food. Better ones are only used up if the player chooses them.</summary>
    public static bool IsFoodFor(EquipmentObj piece, EquipmentObj target) => Worth(piece).CompareTo(Worth(target)) <= 0;

    /// <summary>Proposes just enough to turn a piece into the next better one; null if there isn't enough.</summary>
    /// <param name="pieces">Those that may be used up.</param>
    public static EquipmentMaterial? GetOneEquipmentMaterials(EquipmentObj target, IEnumerable<EquipmentObj> pieces) =>
        Propose(target, pieces, GameHelp.GetPropNum(Scroll(target).Id));

    /// <summary>
    /// Proposals for many pieces, the least valuable first. Nothing is used twice, and a piece that gets food isn't used as food.
    /// </summary>
    public static List<EquipmentMaterial> GetAllBatchEquipmentMaterials(IEnumerable<EquipmentObj> pieces)
    {
        var left = SortEquip(pieces).ToList();
        List<EquipmentMaterial> proposals = [];
        foreach (var target in Enumerable.Reverse(left).ToList())
        {
            if (target.hero_id != 0 || !left.Contains(target)) continue;
            int scroll = Scroll(target).Id, taken = proposals.Where(other => Scroll(other.EquipmentBaseMaterial).Id == scroll)
                .Sum(other => other.Scrolls);
            if (ProposeInBatch(target, left, GameHelp.GetPropNum(scroll) - taken) is not { } proposal) continue;
            proposals.Add(proposal);
            left.RemoveAll(piece => piece == target || proposal.SupplementaryEquipmentObjList.Contains(piece));
        }
        return proposals;
    }

    /// <summary>Sorts pieces, the best first; among equals, those that have cost the least.</summary>
    public static IEnumerable<EquipmentObj> SortEquip(IEnumerable<EquipmentObj> pieces) =>
        pieces.OrderByDescending(Worth).ThenBy(piece => piece.lv).ThenByDescending(piece => piece.id);

    /// <summary>
    /// For batches. Uses as many scrolls as it can without waste. Other pieces make up the rest: the best ones that beat the target in
    /// neither quality nor stars. If they are too few or would waste too much, one more scroll is used instead. Without scrolls, it
    /// proposes a single piece, and the player can add others.
    /// </summary>
    static EquipmentMaterial? ProposeInBatch(EquipmentObj target, IEnumerable<EquipmentObj> pieces, int scrolls)
    {
        if (equipment_synthesis.Get(target.id) == null || equipment.Get(target.id) is not { } row) return null;
        var (quality, stars) = Worth(target);
        var food = SpareForSameSlot(target, row, pieces)
            .Where(piece => Worth(piece) is var (itsQuality, itsStars) && itsQuality <= quality && itsStars <= stars);
        if (scrolls == 0) return food.FirstOrDefault() is { } first ? new(target, [first], 0) : null;
        var (used, rest) = FillWithScrolls(row.level_need_exp, scrolls, Scroll(target).Worth);
        if (rest == 0) return new(target, [], used);
        if (Enough(food, rest, rest) is { } chosen) return new(target, chosen, used);
        return used < scrolls ? new(target, [], used + 1) : null;
    }

    static EquipmentMaterial? Propose(EquipmentObj target, IEnumerable<EquipmentObj> pieces, int scrolls)
    {
        if (equipment_synthesis.Get(target.id) == null || equipment.Get(target.id) is not { } row) return null;
        var food = SortMinQualityEquip(SpareForSameSlot(target, row, pieces).Where(piece => IsFoodFor(piece, target)));
        var (used, rest) = FillWithScrolls(row.level_need_exp, scrolls, Scroll(target).Worth);
        if (rest == 0) return new(target, [], used);
        if (used == scrolls) return Enough(food, rest, scrolls > 0 ? int.MaxValue : rest) is { } chosen ? new(target, chosen, used) : null;
        // One more scroll would do. If it would be the only one, pieces that waste less replace it.
        return used == 0 && Enough(food, rest, Scroll(target).Worth - rest) is { } instead
            ? new(target, instead, 0) : new(target, [], used + 1);
    }

    /// <summary>Other pieces for the same slot that no hero wears.</summary>
    static IEnumerable<EquipmentObj> SpareForSameSlot(EquipmentObj target, equipment row, IEnumerable<EquipmentObj> pieces) =>
        pieces.Where(piece => piece.uid != target.uid && piece.hero_id == 0 && equipment.Get(piece.id)?.group == row.group);

    /// <summary>How many of the scrolls can be used in full, and what is still missing then.</summary>
    static (int Used, int Missing) FillWithScrolls(int needed, int scrolls, int worth)
    {
        int used = Math.Min(needed / worth, scrolls);
        return (used, needed - used * worth);
    }

    /// <summary>The first pieces that add up to this much; null if they exceed it by too much, or don't reach it.</summary>
    static List<EquipmentObj>? Enough(IEnumerable<EquipmentObj> pieces, int rest, int tooMuch)
    {
        List<EquipmentObj> chosen = [];
        foreach (var piece in pieces)
        {
            chosen.Add(piece);
            rest -= equipment.Get(piece.id)?.self_exp ?? 0;
            if (rest <= 0) return -rest < tooMuch ? chosen : null;
        }
        return null;
    }
}
