namespace Starstack.Tables;

/// <summary>Buildings and sciences.</summary>
static class TownRules
{
    public static void Check(Inspection look)
    {
        look.NoGaps<town_recruitment>();
        look.Each<town_recruitment>(row => CheckPrice(look, row, nameof(row.consume), row.consume));
        look.Each<town_building_upgrade>(row => CheckPrice(look, row, nameof(row.upgrade_consume), row.upgrade_consume));
        var levels = look.All<town_building_upgrade>().OrderBy(row => row.id).ToLookup(row => row.building_id);
        look.Each<town>(building =>
        {
            CheckPrice(look, building, nameof(building.unlock_consume), building.unlock_consume);
            look.Must(building.garrison_levels.Length <= 3, building, nameof(building.garrison_levels),
                "must have at most 3 entries, since a building has room for 3 heroes");
            int level = 0;
            foreach (var row in levels[building.id])
            {
                look.Must(++level == row.level && row.id == TownBuildings.Row(building.id, level),
                    row, "id", $"must be {TownBuildings.Row(building.id, level)}, with level {level}");
                // The institute's text has no place for the building's name.
                TextRules.Fills(look, row, nameof(row.des_id), row.des_id, new int[building.id == TownBuildings.Institute ? 2 : 3]);
                look.Must(row.basic_output.At(0, 0) == building.building_output,
                    row, nameof(row.basic_output),
                    $"must match the building_output of town {building.id}, which is {building.building_output}");
            }
            look.Must(building.building_type == town.AlwaysThere || level > 0, building, "id", "has no levels in town_building_upgrade");
        });
        if (look.All<town_bounty_probability>() is [var first, ..] chances)
            look.Must(chances.Any(row => row.castle_level <= 1), first, nameof(first.castle_level),
                "one row must have castle_level 1, for a new castle");
        look.Each<town_bounty_probability>(row => look.CanDraw(row, nameof(row.weight), row.weight.Select(chance => chance[1])));
        look.Each<effect_type>(row => CheckEffect(look, row));
        foreach (var tree in look.All<town_institute_science>().GroupBy(row => row.group))
            CheckTree(look, [.. tree.GroupBy(row => row.layer).OrderBy(layer => layer.Key)]);
        look.Each<town_institute_science>(row => CheckOrder(look, row));
    }

    static void CheckPrice(Inspection look, ITable row, string column, int[][] price) =>
        look.Must(price.Length == 1, row, column, "must be exactly one price");

    /// <summary>Checks that an effect applies to something it can change: on anything else, it would do nothing.</summary>
    static void CheckEffect(Inspection look, effect_type row)
    {
        int about = row.effect_parameter.At(0);
        bool isNumber = row.variable_format == (int)FormatType.numerical;
        var (known, number) = row.type_effect switch
        {
            Sciences.Attributes => (look.Get<attribute_type>(about) != null, false),
            Sciences.MoreIdle => (about is Goods.Gold or Goods.HeroExperience, true),
            Sciences.LongerIdle => (about == 0, true),
            Sciences.ShorterResearch => (about is >= 1 and <= 3, true),
            Sciences.QuickerResearch => (about is >= 1 and <= 3, false),
            Sciences.MoreOutput => (look.Get<town>(about)?.building_output > 0, false),
            Sciences.MoreStorage => (look.Get<town>(about)?.building_output > 0, true),
            _ => (true, isNumber),
        };
        look.Must(known, row, nameof(row.effect_parameter), $"effects of type {row.type_effect} can't apply to {about}");
        look.Must(number == isNumber, row, nameof(row.variable_format),
            $"must be {(number ? 1 : 2)} for effects of type {row.type_effect}");
    }

    /// <summary>Checks that every level of a science is within reach.</summary>
    static void CheckOrder(Inspection look, town_institute_science row)
    {
        look.Must(row.front_science.Length > 0 || row.front_building.Length == 0,
            row, nameof(row.front_building), "has no effect without a front_science");
        look.Must(look.Get<effect_type>(row.effect_type) is not { } effect || row.level_value_per % Sciences.Unit(effect) == 0,
            row, nameof(row.level_value_per), "must be whole hours or minutes, which is what players read");
        foreach (var (science, level) in Sciences.Needs(row, row.level_max - 1))
            look.Must(look.Get<town_institute_science>(science) is not { } front || level <= front.level_max,
                row, nameof(row.level_max), $"the last level needs level {level} of science {science}, which doesn't go that far");
    }

    /// <summary>Checks a tree of sciences, whose screen draws lines from each row to the next.</summary>
    static void CheckTree(Inspection look, List<IGrouping<int, town_institute_science>> layers)
    {
        for (int i = 0; i < layers.Count; i++)
        {
            var first = layers[i].First();
            look.Must(layers[i].Key == i + 1, first, nameof(first.layer), $"must be {i + 1}, since layers can't have gaps");
            look.Must(layers[i].Count() <= 4, first, nameof(first.layer), "a layer has room for 4 sciences");
            if (i > 0)
                look.Must(first.front_science.Select(pair => pair[0]).SequenceEqual(layers[i - 1].Select(row => row.id)),
                    first, nameof(first.front_science),
                    "the first science of a layer must list all sciences of the layer before, in order");
        }
    }
}
