namespace Starstack.Game;

/// <summary>What lessons ask the player to do, by the rows of <see cref="Tables.guide_content"/>. Whoever sees him do it dispatches <see cref="EventName.completeGuide"/>.</summary>
public static class LessonAct
{
    public const int MergeCats = 1006, GoFight = 1007, MergeAll = 1008, SendHome = 1009, GetReady = 2003, LookAtFight = 2004, LookAtMerging = 2005,
        WearGear = 2006, MergeGear = 2007, PlaceHero = 2025, RaiseGod = 3010, BuyPlace = 4201,
        Summon = 1015, RaiseHero = 1016, DressHero = 3703, HireHelper = 4103, EmptyChest = 4302, TakeTickets = 4702;
}
