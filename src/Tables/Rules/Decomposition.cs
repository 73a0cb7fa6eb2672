namespace Starstack.Tables;

/// <summary>What strengthened things give back beside their own worth when they are broken down.</summary>
public static class Decomposition
{
    /// <summary>All papers that a piece's levels have cost. The rows of a group follow each other.</summary>
    public static IEnumerable<itemInfo> EquipmentRefund(IReadOnlyList<equipment_strengthen> rows, int group, int level) =>
        rows.SkipWhile(row => row.group != group).Take(Math.Max(0, level - 1)).SelectMany(row => row.paper_consume.Items().Take(1));

    /// <summary>A share, in ten-thousandths, of what an artifact's levels have cost; nothing at the first level.</summary>
    public static itemInfo? ArtifactRefund(IReadOnlyList<artifact_strengthen> rows, int level, int rate)
    {
        int spent = rows.Take(Math.Max(0, level - 1)).Sum(row => row.item_consume.At(0, 1));
        return spent > 0 ? new itemInfo(rows[0].item_consume.At(0, 0), Goods.Rounded(rate / 10000.0 * spent)) : null;
    }
}
