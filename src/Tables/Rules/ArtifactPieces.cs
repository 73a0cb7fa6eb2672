namespace Starstack.Tables;

/// <summary>Artifacts: what they are worth, what it takes to make and improve them, and their slots.</summary>
public static class ArtifactPieces
{
    // Texts
    const int TopLevel = 3001, NoPowder = 3526, TooFewShards = 3530, ThreeEqual = 3524, OneOfAKind = 3549, Locked = 3003;

    // Rows of sundry
    const int LockPrice = 231, OtherLockPrice = 235;

    const int ColourWithoutItem = 3;

    /// <summary>The value of an artifact's attribute. Levels start at 1.</summary>
    public static int Value(artifact row, int level) => row.attribute_foun.At(1) + (level - 1) * row.strengthen_addition.At(1);

    /// <summary>What artifacts in their slots add to all heroes. A bond counts once for every artifact in a slot.</summary>
    public static AttributeMap Attributes(TableSet tables, IEnumerable<ArtifactObj> placed, IReadOnlyList<int> bonds)
    {
        var parts = new AttributeMap();
        foreach (var one in placed)
        {
            if (tables.Get<artifact>(one.id) is not { } row) continue;
            parts.Add(row.attribute_foun.At(0), Value(row, one.lv), row.format);
            foreach (var line in one.attr_obj_list) parts.Add(line.id, line.value, (int)FormatType.ratio);
            foreach (int bond in bonds)
                if (tables.Get<artifact_bonds>(bond)?.bonds_attribute is { } adds) parts.Add(adds.At(0), adds.At(1), row.format);
        }
        return parts;
    }

    /// <summary>What keeps an artifact from its next level. Each row is a level.</summary>
    public static Obstacle? ObstacleToStrengthening(TableSet tables, int level, Func<int, int> owned) =>
        level < tables.All<artifact_strengthen>().Count && tables.Get<artifact_strengthen>(level) is { } step
            ? Obstacle.In(step.item_consume.Items(), owned) : new(TopLevel);

    /// <summary>Whether artifacts in their slots make a bond: one from each of its groups.</summary>
    public static bool IsBondActive(artifact_bonds bond, IReadOnlyCollection<int> placed) =>
        bond.artifact_group.All(group => group.Intersect(placed).Any());

    /// <summary>The row that new lines of an artifact follow.</summary>
    public static artifact_wash? LineRules(TableSet tables, int artifact) =>
        tables.Get<artifact_wash>(tables.Get<item>(artifact)?.quality ?? ColourWithoutItem);

    /// <summary>
    /// The price of new lines, then that of keeping locked ones. Keeping them takes another currency if the first runs short.
    /// </summary>
    public static List<itemInfo> RefinePrice(TableSet tables, ArtifactObj artifact, Func<int, int> owned)
    {
        var price = (LineRules(tables, artifact.id)?.item_consume).Items().Take(1).ToList();
        int kept = artifact.attr_obj_list.Count(line => line.is_locked);
        if (kept == 0) return price;
        // Both may cost the same goods.
        var keeping = Keeping(LockPrice);
        int needed = keeping.num + price.Where(entry => entry.id == keeping.id).Sum(entry => entry.num);
        return [.. price, owned(keeping.id) < needed ? Keeping(OtherLockPrice) : keeping];

        itemInfo Keeping(int row) => tables.Get<sundry>(row)?.parameter_3 is [[var id, var each], ..] ? new(id, kept * each) : new();
    }

    /// <summary>What a shard is made into.</summary>
    public static artifact_production? Recipe(IEnumerable<artifact_production> recipes, int shard) =>
        recipes.FirstOrDefault(recipe => recipe.material_main.At(0) == shard);

    /// <summary>What an artifact is made of: three equal shards, or one with powder.</summary>
    public static List<itemInfo> Price(artifact_production recipe, bool three) =>
        Goods.Merged(new[] { recipe.material_main, three ? recipe.material_auxiliary : recipe.powde }.Items());

    public static Obstacle? ObstacleToMaking(artifact_production recipe, bool three, Func<int, int> owned) =>
        Obstacle.In(Price(recipe, three), owned) == null ? null : new(three ? TooFewShards : NoPowder);

    /// <summary>What keeps three equal artifacts from merging into a better one.</summary>
    public static Obstacle? ObstacleToMerging(TableSet tables, IReadOnlyList<int> artifacts, Func<int, int> owned) =>
        artifacts.Count == 3 && artifacts.Distinct().Count() == 1 && tables.Get<artifact_synthesis>(artifacts[0]) is { } row
            ? Obstacle.In(row.item_consume.Items().Take(1), owned) : new(ThreeEqual);

    /// <summary>What keeps an artifact out of a slot. Kinds can't repeat there, but an artifact can replace one of its own kind.</summary>
    /// <param name="others">The artifacts in the other slots.</param>
    public static Obstacle? ObstacleToPlacing(TableSet tables, artifact_formation slot, int artifact,
        IEnumerable<int> others, int teamLevel)
    {
        if (teamLevel < slot.condition_parameter) return new(Locked, slot.condition_parameter);
        int? Kind(int id) => tables.Get<item>(id)?.subclass;
        return others.Any(other => Kind(other) == Kind(artifact)) ? new(OneOfAKind) : null;
    }
}
