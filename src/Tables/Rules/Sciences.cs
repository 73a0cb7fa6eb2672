namespace Starstack.Tables;

/// <summary>Sciences of the town's institute.</summary>
public static class Sciences
{
    /// <summary>What sciences help with: kinds of <see cref="effect_type"/>.</summary>
    public const int Attributes = 1, MoreIdle = 22, LongerIdle = 23, ShorterResearch = 25, MoreOutput = 26,
        QuickerResearch = 29, MoreStorage = 30;

    /// <summary>The row of <see cref="sundry"/> with the price of a minute of research.</summary>
    public const int PriceRule = 602;

    /// <summary>What this many levels of a science add to its effect: a number, or a fraction.</summary>
    public static float Value(town_institute_science science, effect_type? effect, int levels) =>
        Rates.Value(levels * science.level_value_per, effect?.variable_format ?? 0);

    /// <summary>What all sciences add to heroes.</summary>
    public static AttributeMap OnHeroes(TableSet tables, Func<int, int> level)
    {
        var parts = new AttributeMap();
        foreach (var science in tables.All<town_institute_science>())
            if (tables.Get<effect_type>(science.effect_type) is { type_effect: Attributes } effect)
                parts.Add(effect.effect_parameter.At(0),
                    AttributeValue.Of(Value(science, effect, level(science.id)), effect.variable_format));
        return parts;
    }

    /// <summary>Sums up what sciences of a kind add for one item, building or group of sciences.</summary>
    public static AttributeValue Sum(TableSet tables, Func<int, int> level, int kind, int about)
    {
        var sum = new AttributeValue();
        foreach (var science in tables.All<town_institute_science>())
            if (tables.Get<effect_type>(science.effect_type) is { } effect && effect.type_effect == kind
                && effect.effect_parameter.At(0) == about)
                sum += AttributeValue.Of(Value(science, effect, level(science.id)), effect.variable_format);
        return sum;
    }

    /// <summary>What levels of a science add, as players read it, with its sign.</summary>
    public static string Text(town_institute_science science, effect_type effect, int levels) =>
        (effect.des_type == 1 ? "+" : "-") + Rates.Text(levels * science.level_value_per / Unit(effect), effect.variable_format);

    /// <summary>Times are kept in seconds; this many make the hour or the minute that players read.</summary>
    public static int Unit(effect_type effect) => effect.time_format switch { 1 => 3600, 2 => 60, _ => 1 };

    /// <summary>The seconds that a science's next level takes.</summary>
    /// <param name="efficiency">All that makes research faster, as a fraction.</param>
    /// <param name="saved">Seconds that other sciences save. The result is never below 0.</param>
    public static int Time(town_institute_science science, int level, float efficiency, float saved) =>
        Math.Max(0, Goods.Rounded((science.base_duration + science.per_duration * level) * 60 / (1 + efficiency) - saved));

    /// <summary>What research of this many seconds costs: a price for each minute.</summary>
    public static itemInfo Price(int seconds, itemInfo minute) =>
        new(minute.id, Goods.Capped((long)Goods.Rounded(seconds / 60.0) * minute.num));

    /// <summary>
    /// The sciences that a science needs before it rises from a level, and their levels. Most sciences can't rise above those.
    /// </summary>
    public static IEnumerable<(int Science, int Level)> Needs(town_institute_science science, int level) =>
        science.front_science.Select(front => (front.At(0), science.can_surpass == 1 ? front.At(1) : Math.Max(front.At(1), level + 1)));

    /// <summary>
    /// Whether a science has all it needs to rise from a level. Those that need no other science need no building either.
    /// </summary>
    public static bool IsOpen(town_institute_science science, int level, Func<int, int> scienceLevel, Func<int, int> buildingLevel) =>
        science.front_science.Length == 0 || (Needs(science, level).All(need => scienceLevel(need.Science) >= need.Level)
            && science.front_building.All(front => buildingLevel(front.At(0)) >= front.At(1)));
}
