using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a piece is to be fed with.</summary>
public sealed record EquipmentMaterial(EquipmentObj EquipmentBaseMaterial, List<EquipmentObj> SupplementaryEquipmentObjList, List<itemInfo> ItemInfoList);

/// <summary>Proposes what pieces are fed with: first scrolls, then the least worthy of other pieces. The server decides.</summary>
public static class EquipmentHelp
{
    const int ExperienceOfItems = 372;

    /// <summary>The pieces that are missed least come first.</summary>
    public static IEnumerable<EquipmentObj> SortMinQualityEquip(IEnumerable<EquipmentObj> pieces) =>
        pieces.OrderBy(piece => (Worth(piece), piece.lv)).ThenByDescending(piece => piece.uid);

    public static (int Quality, int Stars) Worth(EquipmentObj piece) => (item.Get(piece.id)?.quality ?? 0, equipment.Get(piece.id)?.level ?? 0);

    /// <summary>Just enough to turn a piece into the next better one; nothing when all there is doesn't do.</summary>
    /// <param name="pieces">Those that may be used up.</param>
    public static EquipmentMaterial? GetOneEquipmentMaterials(EquipmentObj target, IEnumerable<EquipmentObj> pieces) => Propose(target, pieces, GameHelp.GetPropNum);

    /// <summary>The same for one piece after the other, the least worthy first. Nothing is used twice, and what is fed isn't used up.</summary>
    public static List<EquipmentMaterial> GetAllBatchEquipmentMaterials(IReadOnlyCollection<EquipmentObj> pieces)
    {
        List<EquipmentObj> left = [.. pieces];
        List<EquipmentMaterial> proposals = [];
        foreach (var target in SortMinQualityEquip(pieces))
        {
            if (target.hero_id != 0 || !left.Contains(target) || Propose(target, left, Left) is not { } proposal) continue;
            proposals.Add(proposal);
            left.RemoveAll(piece => piece == target || proposal.SupplementaryEquipmentObjList.Contains(piece));
        }
        return proposals;

        int Left(int id) => GameHelp.GetPropNum(id) - proposals.Sum(proposal => proposal.ItemInfoList.Where(items => items.id == id).Sum(items => items.num));
    }

    static EquipmentMaterial? Propose(EquipmentObj target, IEnumerable<EquipmentObj> pieces, Func<int, int> stock)
    {
        if (equipment_synthesis.Get(target.id) == null) return null;
        var food = SortMinQualityEquip(pieces.Where(piece => piece.uid != target.uid && piece.hero_id == 0
            && equipment.Get(piece.id)?.group == equipment.Get(target.id)?.group && Worth(piece).CompareTo(Worth(target)) <= 0));
        int rest = equipment.Get(target.id)?.level_need_exp ?? 0;
        List<itemInfo> items = [];
        foreach (var rate in sundry.Get(ExperienceOfItems)?.parameter_3 ?? [])
        {
            var (worth, id, owned) = (rate[0], rate[1], stock(rate[1]));
            if (owned == 0) continue;
            int units = Math.Min(rest / worth, owned);
            if ((long)worth * owned < rest)
            {
                items.Add(new(id, units));
                rest -= units * worth;
                continue;
            }
            // Pieces take the place of a single unit that would waste more than they do.
            if (units == 0 && Enough(food, rest, tooMuch: worth - rest) is { } instead) return new(target, instead, items);
            return new(target, [], [.. items, new(id, units * worth < rest ? units + 1 : units)]);
        }
        return Enough(food, rest, items.Count > 0 ? int.MaxValue : rest) is { } chosen ? new(target, chosen, items) : null;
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
