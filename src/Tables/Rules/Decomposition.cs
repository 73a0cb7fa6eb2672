namespace Starstack.Tables;

/// <summary>
/// What pieces and artifacts give back when they are taken apart: their own worth, and a part of what was spent on them.
/// When they are used up to make a better one, they give back only that part.
/// </summary>
public static class Decomposition
{
    // Rows of sundry, in ten-thousandths
    const int RefiningBack = 233, LevelsBack = 234;

    public static List<itemInfo> Of(TableSet tables, EquipmentObj piece) =>
        Goods.Merged([.. Worth(tables, piece.id), .. Refund(tables, piece)]);
    public static List<itemInfo> Of(TableSet tables, ArtifactObj artifact) =>
        Goods.Merged([.. Worth(tables, artifact.id), .. Refund(tables, artifact)]);

    /// <summary>All scrolls that its levels have cost.</summary>
    public static IEnumerable<itemInfo> Refund(TableSet tables, EquipmentObj piece)
    {
        int slot = tables.Get<equipment>(piece.id)?.group ?? 0;
        return Enumerable.Range(1, Math.Max(0, piece.lv - 1))
            .SelectMany(level => (tables.Get<equipment_strengthen>(EquipmentPieces.Row(slot, level))?.paper_consume).Items().Take(1));
    }

    /// <summary>A share of what its levels and its refining have cost.</summary>
    public static IEnumerable<itemInfo> Refund(TableSet tables, ArtifactObj artifact)
    {
        var levels = tables.All<artifact_strengthen>();
        int food = levels.FirstOrDefault()?.item_consume.At(0, 0) ?? 0,
            spent = levels.Take(Math.Max(0, artifact.lv - 1)).Sum(row => row.item_consume.At(0, 1));
        return [new(food, Share(LevelsBack, spent)), new(Goods.RefiningCrystal, Share(RefiningBack, artifact.wash_value))];

        int Share(int row, int count) => Goods.Rounded(tables.Number(row, otherwise: 0) / 10000.0 * count);
    }

    static IEnumerable<itemInfo> Worth(TableSet tables, int goods) => (tables.Get<item>(goods)?.decomposition_obtain).Items().Take(1);
}
