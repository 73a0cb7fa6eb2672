namespace Starstack.Tables;

/// <summary>What the cat gods of the temple give, and how far they rise. A god's levels are in order, the first being 0.</summary>
public static class Blessings
{
    /// <summary>A blessing's value for calculations: a number, or a fraction.</summary>
    public static float Value(temple_blessing_type kind, int value) => Rates.Value(value, kind.variable_format);

    /// <summary>A blessing's value as players read it.</summary>
    public static string Text(temple_blessing_type kind, int value) => Rates.Text(value, kind.variable_format, kind.decima_point);

    /// <summary>All that the gods give at their levels: the values of each kind, for calculations. Most kinds have one.</summary>
    public static Dictionary<int, List<float>> Of(TableSet tables, IEnumerable<KeyValuePair<int, int>> gods)
    {
        var given = new Dictionary<int, List<float>>();
        foreach (var (god, level) in gods)
            foreach (var blessing in Levels(tables, god).ElementAtOrDefault(level)?.blessing ?? [])
                if (tables.Get<temple_blessing_type>(blessing.At(0)) is { } kind)
                    given[kind.id] =
                        [.. blessing.Skip(1).Take(Math.Max(1, kind.effect_parameter.Length)).Select(value => Value(kind, value))];
        return given;
    }

    /// <summary>A god's levels in their order.</summary>
    public static IEnumerable<temple_catgod_lvup> Levels(TableSet tables, int god) =>
        tables.All<temple_catgod_lvup>().Where(row => row.catGod_id == god).OrderBy(row => row.level);

    /// <summary>The row of a kind; 0 for none.</summary>
    public static int Row(BlessType kind) => (int)kind % 1000;

    public static BlessType KindOf(int row) => (BlessType)(1000 + row);

    /// <summary>The kind that counts for an attribute of heroes.</summary>
    public static BlessType KindOf(AttributesType attribute) => attribute switch
    {
        AttributesType.vampireRate => BlessType.LifeStealChance,
        AttributesType.atk => BlessType.AttackBonus,
        AttributesType.defense => BlessType.DefenseBonus,
        AttributesType.maxHp => BlessType.LifeBonus,
        AttributesType.reboundRate or AttributesType.physicalReboundRate or AttributesType.magicReboundRate => BlessType.ReflectDamage,
        AttributesType.ap => BlessType.SpellPowerBonus,
        _ => BlessType.None,
    };

    /// <summary>What blessings add to an attribute of heroes.</summary>
    public static AttributeValue On(IHeroOwner owner, AttributesType attribute) => On(owner, attribute, KindOf(attribute));

    /// <summary>What one kind of blessing adds to an attribute.</summary>
    public static AttributeValue On(IHeroOwner owner, AttributesType attribute, BlessType type)
    {
        if (owner.Tables.Get<temple_blessing_type>(Row(type)) is not { } kind) return default;
        // Some kinds have a value for each of several attributes.
        int place = kind.effect_parameter.Length > 1 ? Array.IndexOf(kind.effect_parameter, (int)attribute) : 0;
        return place < 0 ? default : AttributeValue.Of(owner.Blessing(kind.id).ElementAtOrDefault(place), kind.variable_format);
    }

    public static int TopLevel(IReadOnlyCollection<temple_catgod_lvup> levels) => levels.Count - 1;

    /// <summary>How many levels a god can rise, up to those asked for. Each costs a point.</summary>
    public static int Rise(IReadOnlyCollection<temple_catgod_lvup> levels, int level, int asked, int points) =>
        Math.Max(0, Math.Min(Math.Min(asked, points), TopLevel(levels) - level));
}
