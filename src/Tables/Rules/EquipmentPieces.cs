namespace Starstack.Tables;

/// <summary>Equipment of heroes: what a piece is worth, and what it takes to make it better.</summary>
public static class EquipmentPieces
{
    // Texts
    const int TopLevel = 3557, VeryBest = 3571, TooLittleMaterial = 3572;

    // Rows of sundry
    const int SurplusItem = 371, ExperienceOfItems = 372;

    /// <summary>One of a piece's attributes, by its place in the row. Pieces start at level 1.</summary>
    public static int Value(equipment piece, int attribute, int level) =>
        piece.attribute_foun.At(attribute, 1) + (level - 1) * piece.strengthen_add.At(attribute);

    /// <summary>What pieces add by themselves.</summary>
    public static AttributeMap Attributes(TableSet tables, IEnumerable<EquipmentObj> worn)
    {
        var parts = new AttributeMap();
        foreach (var piece in worn)
            if (tables.Get<equipment>(piece.id) is { } row)
                for (int i = 0; i < row.attribute_foun.Length; i++)
                    parts.Add(row.attribute_foun.At(i, 0), Value(row, i, piece.lv), row.format);
        return parts;
    }

    /// <summary>The extra lines that pieces of a slot have at a quality, the lowest first.</summary>
    public static IEnumerable<equipment_skill> Lines(TableSet tables, int group, int quality) =>
        tables.All<equipment_skill>().Where(line => line.group == group && line.quality <= quality).OrderBy(line => line.quality);

    /// <summary>The extra lines of worn pieces: attributes (1) or buffs, which fights apply (2).</summary>
    public static IEnumerable<equipment_skill> Lines(TableSet tables, IEnumerable<EquipmentObj> worn, int type) => worn
        .SelectMany(piece => Lines(tables, tables.Get<equipment>(piece.id)?.group ?? 0, tables.Get<item>(piece.id)?.quality ?? 0))
        .Where(line => line.type == type);

    /// <summary>What the extra lines of pieces add.</summary>
    public static AttributeMap LineAttributes(TableSet tables, IEnumerable<EquipmentObj> worn)
    {
        var parts = new AttributeMap();
        foreach (var line in Lines(tables, worn, type: 1))
            if (line.skill.Length > 0) parts.Add(line.skill[0], line.skill.At(1), line.format);
        return parts;
    }

    /// <summary>The row of <see cref="equipment_strengthen"/> with the price of the next level.</summary>
    public static int Row(int group, int level) => group * 1000 + level;

    static equipment_strengthen? Step(TableSet tables, EquipmentObj piece) =>
        tables.Get<equipment_strengthen>(Row(tables.Get<equipment>(piece.id)?.group ?? 0, piece.lv));

    /// <summary>What the next level of a piece costs: first its goods, then scrolls.</summary>
    public static List<itemInfo> Price(TableSet tables, EquipmentObj piece) =>
        Step(tables, piece) is { } step ? [.. step.item_consume.Items(), .. step.paper_consume.Items()] : [];

    /// <summary>What keeps a piece from its next level.</summary>
    public static Obstacle? ObstacleToStrengthening(TableSet tables, EquipmentObj piece, Func<int, int> owned) =>
        piece.lv < tables.Get<equipment>(piece.id)?.strengthen_level_high && Step(tables, piece) != null
            ? Obstacle.In(Price(tables, piece), owned) : new(TopLevel);

    /// <summary>What keeps a piece, fed with this much experience, from becoming a better one.</summary>
    public static Obstacle? ObstacleToMerging(TableSet tables, int piece, int experience, Func<int, int> owned)
    {
        if (tables.Get<equipment_synthesis>(piece) is not { } row) return new(VeryBest);
        return Obstacle.In(row.item_consume.Items().Take(1), owned)
            ?? (experience < tables.Get<equipment>(piece)?.level_need_exp ? new(TooLittleMaterial) : null);
    }

    /// <summary>
    /// The scrolls that a piece can be fed besides other pieces, and the experience in each. If the piece's row names none, it
    /// is the first kind that <see cref="sundry"/> lists.
    /// </summary>
    public static (int Id, int Worth) Scroll(TableSet tables, int piece)
    {
        int named = tables.Get<equipment_synthesis>(piece)?.item_consume_2.At(0, 0) ?? 0;
        var rates = tables.Get<sundry>(ExperienceOfItems)?.parameter_3 ?? [];
        return (Array.Find(rates, rate => rate.At(1) == named) ?? rates.FirstOrDefault()) is [var worth, var id] ? (id, worth) : default;
    }

    /// <summary>The experience in pieces and in items that are used up.</summary>
    public static int Experience(TableSet tables, IEnumerable<int> pieces, IEnumerable<itemInfo> items)
    {
        var rates = tables.Get<sundry>(ExperienceOfItems)?.parameter_3 ?? [];
        return Goods.Capped(pieces.Sum(id => (long)(tables.Get<equipment>(id)?.self_exp ?? 0))
            + items.Sum(item => (long)item.num * (rates.FirstOrDefault(rate => rate.At(1) == item.id)?[0] ?? 0)));
    }

    /// <summary>
    /// What is refunded when a piece is merged: surplus experience, in whole items, and the scrolls spent on the pieces used up.
    /// </summary>
    public static List<itemInfo> Refund(TableSet tables, int piece, int experience, IEnumerable<EquipmentObj> food)
    {
        var spent = food.SelectMany(fed => Decomposition.Refund(tables, fed));
        if (tables.Get<sundry>(SurplusItem)?.parameter_3 is not [[> 0 and var worth, var item], ..]) return Goods.Merged(spent);
        int surplus = Math.Max(0, experience - (tables.Get<equipment>(piece)?.level_need_exp ?? 0));
        return Goods.Merged([new(item, Goods.Rounded(surplus / (double)worth)), .. spent]);
    }
}
