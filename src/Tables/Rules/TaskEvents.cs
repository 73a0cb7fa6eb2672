namespace Starstack.Tables;

public static class TaskEvents
{
    /// <summary>Whether times are counted, from the moment when a task opens; the other events tell how far something is.</summary>
    public static bool IsCounted(this TaskEvent what) => what is TaskEvent.LevelsWon or TaskEvent.DoorsKnocked or TaskEvent.HeroesLevelledUp
        or TaskEvent.IdleChestsTaken or TaskEvent.QualitiesRaised or TaskEvent.CopiesVisited or TaskEvent.ArenaFights
        or TaskEvent.DaysVisited or TaskEvent.TowerFights;
}
