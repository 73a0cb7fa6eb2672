namespace Starstack.Tables;

/// <summary>The daily copies: one pays for every monster beaten, the other for the time that the cats hold out.</summary>
public static class CopySteps
{
    const int PaysForBeaten = 1, PaysForTime = 2;

    /// <summary>The side mode of a kind of copy.</summary>
    public static int Mode(int kind) => kind == PaysForBeaten ? Openings.CoinCopy : Openings.ExperienceCopy;

    /// <summary>The kind of copy of a side mode.</summary>
    public static int Kind(int mode) => mode == Openings.CoinCopy ? PaysForBeaten : PaysForTime;

    /// <summary>Whether a step can be played, given the highest one passed of its kind.</summary>
    public static bool IsOpen(daily_copy step, int passed, int teamLevel) => teamLevel >= step.level_limit && passed >= step.pre_copy;

    /// <summary>The step that awaits the player: the one after the highest passed, unless it is for higher team levels.</summary>
    /// <param name="steps">The steps of one kind, in their order.</param>
    public static daily_copy? Next(IReadOnlyList<daily_copy> steps, int passed, int teamLevel)
    {
        int next = Math.Min(steps.Count(step => step.id <= passed), steps.Count - 1);
        return next > 0 && teamLevel < steps[next].level_limit ? steps[next - 1] : steps.ElementAtOrDefault(next);
    }

    /// <summary>
    /// A run's score: the monsters beaten, or the units of time that the cats held out. If no monster is left or the time is up,
    /// all units count. Null for a time beyond the limit.
    /// </summary>
    public static int? Score(daily_copy step, int beaten, int seconds, bool monstersLeft) => step.type switch
    {
        PaysForBeaten => beaten,
        PaysForTime when seconds > step.limit_time => null,
        PaysForTime when !monstersLeft || seconds == step.limit_time => step.extra_paremeter.At(1),
        PaysForTime => step.extra_paremeter.At(0) == 0 ? 0 : seconds / step.extra_paremeter.At(0),
        _ => null,
    };

    /// <summary>What a score adds to the step's reward. It counts up to a limit.</summary>
    public static List<itemInfo> Bonus(daily_copy step, int? score) =>
        Goods.AtRate(step.base_reward, (long)step.extra_reward * Math.Clamp(score ?? 0, 0, step.extra_paremeter.At(1)));

    /// <summary>The most that a run can add.</summary>
    public static List<itemInfo> FullBonus(daily_copy step) => Bonus(step, step.extra_paremeter.At(1));
}
