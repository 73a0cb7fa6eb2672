namespace Starstack.Game;

/// <summary>
/// What lessons can ask the player to do, by id in <see cref="Tables.guide_content"/>. A step about such
/// an act ends when the act is done, not when its button is pressed: the code that sees it done raises
/// <see cref="EventName.completeGuide"/>. Some acts have no row there, and no lesson, yet.
/// </summary>
public static class LessonAct
{
    // On the board
    public const int MergeCats = 1006, SendHome = 1009, GetReady = 2003, LookAtFight = 2004, LookAtMerging = 2005,
        WearGear = 2006, MergeGear = 2007;

    // At home
    public const int Summon = 1015, RaiseHero = 1016, PlaceHero = 2025, RaiseGod = 3010, DressHero = 3703, HireHelper = 4103,
        EmptyChest = 4302, TakeTickets = 4702;

    static readonly HashSet<int> all = [.. typeof(LessonAct).GetFields().Select(act => act.GetRawConstantValue()).OfType<int>()];

    /// <summary>Whether a content asks for one of these acts.</summary>
    public static bool IsAskedBy(int content) => all.Contains(content);
}
