namespace Starstack.Tables;

/// <summary>Buildings and technologies.</summary>
static class TownRules
{
    public static void Check(Inspection look)
    {
        look.NoGaps<town_recruitment>();
        var levels = look.All<town_building_upgrade>().OrderBy(row => row.id).ToLookup(row => row.building_id);
        look.Each<town>(building =>
        {
            int level = 0;
            foreach (var row in levels[building.id])
                look.Must(++level == row.level && row.id == building.id * 1000 + level,
                    row, "id", $"this is level {level} of building {building.id}");
            look.Must(building.building_type == 3 || level > 0, building, "id", "has no levels in town_building_upgrade");
        });
        foreach (var tree in look.All<town_institute_science>().GroupBy(row => row.group))
            CheckTree(look, [.. tree.GroupBy(row => row.layer).OrderBy(layer => layer.Key)]);
    }

    /// <summary>Lines are drawn from each row of a tree to the next.</summary>
    static void CheckTree(Inspection look, List<IGrouping<int, town_institute_science>> layers)
    {
        for (int i = 0; i < layers.Count; i++)
        {
            var first = layers[i].First();
            look.Must(layers[i].Key == i + 1, first, nameof(first.layer), "layers run on without gaps");
            look.Must(layers[i].Count() <= 4, first, nameof(first.layer), "four fit beside each other");
            if (i > 0)
                look.Must(first.front_science.Select(pair => pair[0]).SequenceEqual(layers[i - 1].Select(row => row.id)),
                    first, nameof(first.front_science), "the first of a layer names all of the layer before, in their order");
        }
    }
}
