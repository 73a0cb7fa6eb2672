using System.Reflection;

namespace Starstack.Tables;

/// <summary>
/// What a task counts (<see cref="task.event_type"/>). A task is done when its count reaches its condition. Events marked with
/// <see cref="TimesAttribute"/> happen again and again; the others measure progress.
/// </summary>
public enum TaskEvent
{
    /// <summary>1 once the level that the parameter names is passed.</summary>
    LevelPassed = 1,
    [Times] LevelsWon = 2,
    [Times] DoorsKnocked = 3,
    /// <summary>The level of the highest hero.</summary>
    HeroLevel = 4,
    [Times] HeroesLevelledUp = 5,
    [Times] IdleChestsTaken = 6,
    [Times] QualitiesRaised = 8,
    /// <summary>Pieces of equipment that heroes wear.</summary>
    EquipmentWorn = 9,
    /// <summary>The highest floor of the tower.</summary>
    TowerFloor = 11,
    [Times] CopiesVisited = 12,
    HeroesOwned = 13,
    /// <summary>1 once the level that the parameter names is passed on the second difficulty.</summary>
    EliteLevelPassed = 14,
    CastleLevel = 15,
    [Times] ArenaFights = 16,
    [Times] DaysVisited = 17,
    [Times] TowerFights = 24,
}

/// <summary>Counted each time it happens.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TimesAttribute : Attribute;

public static class TaskEvents
{
    static readonly HashSet<TaskEvent> counted =
        [.. Enum.GetValues<TaskEvent>().Where(what => typeof(TaskEvent).GetField(what.ToString())!.IsDefined(typeof(TimesAttribute)))];

    /// <summary>Whether an event is counted each time it happens; the others measure progress.</summary>
    public static bool IsCounted(this TaskEvent what) => counted.Contains(what);
}
