namespace Starstack.Tables;

/// <summary>
/// What a task counts (<see cref="task.event_type"/>). A task is done when its count reaches its condition.
/// </summary>
public enum TaskEvent
{
    /// <summary>1 once the level of the parameter is passed.</summary>
    LevelPassed = 1,
    LevelsWon = 2,
    DoorsKnocked = 3,
    /// <summary>The level of the highest hero.</summary>
    HeroLevel = 4,
    HeroesLevelledUp = 5,
    IdleChestsTaken = 6,
    QualitiesRaised = 8,
    /// <summary>Pieces of equipment that heroes wear.</summary>
    EquipmentWorn = 9,
    /// <summary>The highest floor of the tower.</summary>
    TowerFloor = 11,
    CopiesVisited = 12,
    HeroesOwned = 13,
    /// <summary>1 once the level of the parameter is passed on the second difficulty.</summary>
    EliteLevelPassed = 14,
    CastleLevel = 15,
    ArenaFights = 16,
    DaysVisited = 17,
    TowerFights = 24,
}
