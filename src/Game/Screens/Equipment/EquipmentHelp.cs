using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a piece is to be fed with: other pieces, and so many scrolls.</summary>
public sealed record EquipmentMaterial(EquipmentObj EquipmentBaseMaterial, List<EquipmentObj> SupplementaryEquipmentObjList, int Scrolls);

/// <summary>Proposes what pieces are fed with: first scrolls, then the least worthy of other pieces. The server decides.</summary>
public static class EquipmentHelp
{
    static int Scrolls => GameHelp.GetPropNum(EquipmentPieces.Scroll(TableSet.Current).Id);

    /// <summary>The pieces that are missed least come first.</summary>
    public static IEnumerable<EquipmentObj> SortMinQualityEquip(IEnumerable<EquipmentObj> pieces) =>
        pieces.OrderBy(piece => (Worth(piece), piece.lv)).ThenByDescending(piece => piece.uid);

    public static (int Quality, int Stars) Worth(EquipmentObj piece) => (item.Get(piece.id)?.quality ?? 0, equipment.Get(piece.id)?.level ?? 0);

    /// <summary>Just enough to turn a piece into the next better one; nothing when all there is doesn't do.</summary>
    /// <param name="pieces">Those that may be used up.</param>
    public static EquipmentMaterial? GetOneEquipmentMaterials(EquipmentObj target, IEnumerable<EquipmentObj> pieces) => Propose(target, pieces, Scrolls);

    /// <summary>The same for one piece after the other, the least worthy first. Nothing is used twice, and what is fed isn't used up.</summary>
    public static List<EquipmentMaterial> GetAllBatchEquipmentMaterials(IReadOnlyCollection<EquipmentObj> pieces)
    {
        List<EquipmentObj> left = [.. pieces];
        List<EquipmentMaterial> proposals = [];
        foreach (var target in SortMinQualityEquip(pieces))
        {
            if (target.hero_id != 0 || !left.Contains(target) || Propose(target, left, Scrolls - proposals.Sum(other => other.Scrolls)) is not { } proposal) continue;
            proposals.Add(proposal);
            left.RemoveAll(piece => piece == target || proposal.SupplementaryEquipmentObjList.Contains(piece));
        }
        return proposals;
    }

    static EquipmentMaterial? Propose(EquipmentObj target, IEnumerable<EquipmentObj> pieces, int scrolls)
    {
        if (equipment_synthesis.Get(target.id) == null || equipment.Get(target.id) is not { } row) return null;
        var food = SortMinQualityEquip(pieces.Where(piece => piece.uid != target.uid && piece.hero_id == 0
            && equipment.Get(piece.id)?.group == row.group && Worth(piece).CompareTo(Worth(target)) <= 0));
        int worth = EquipmentPieces.Scroll(TableSet.Current).Worth, used = Math.Min(row.level_need_exp / worth, scrolls), rest = row.level_need_exp - used * worth;
        if (rest == 0) return new(target, [], used);
        if (used == scrolls) return Enough(food, rest, scrolls > 0 ? int.MaxValue : rest) is { } chosen ? new(target, chosen, used) : null;
        // A last scroll would do, too. Pieces take the place of a single one if they waste less.
        return used == 0 && Enough(food, rest, worth - rest) is { } instead ? new(target, instead, 0) : new(target, [], used + 1);
    }

    /// <summary>The first pieces that are worth so much together; nothing when they are worth too much beyond that, or too little.</summary>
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
