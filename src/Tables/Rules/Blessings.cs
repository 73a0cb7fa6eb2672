namespace Starstack.Tables;

/// <summary>What the cat gods of the temple give, and how far they rise. A god's levels stand in their order, the first being 0.</summary>
public static class Blessings
{
    /// <summary>A value of a blessing as it counts: a number, or a fraction.</summary>
    public static float Value(temple_blessing_type kind, int value) => Rates.Value(value, kind.variable_format);

    /// <summary>The same as players read it.</summary>
    public static string Text(temple_blessing_type kind, int value) => Rates.Text(value, kind.variable_format, kind.decima_point);

    public static int TopLevel(IReadOnlyCollection<temple_catgod_lvup> levels) => levels.Count - 1;

    /// <summary>How many levels a god really rises when it is asked to. Each costs a point.</summary>
    public static int Rise(IReadOnlyCollection<temple_catgod_lvup> levels, int level, int asked, int points) =>
        Math.Max(0, Math.Min(Math.Min(asked, points), TopLevel(levels) - level));
}
