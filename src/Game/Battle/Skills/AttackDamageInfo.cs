namespace Starstack.Game;

/// <summary>
/// The units in the way of something that moves straight over the board, and when it reaches each of them. The movement starts
/// when this is created.
/// </summary>
/// <param name="duration">Seconds that the whole way takes.</param>
public sealed class AttackDamageInfo(SkillData data, float duration)
{
    readonly List<(Entity Unit, float Progress)> waiting = [];
    readonly double start = Fight.Current.Time;

    public IEnumerable<Entity> attackTargets => waiting.Select(entry => entry.Unit);

    /// <summary>Adds a unit, but only once.</summary>
    /// <param name="progress">The part of the way at which it is.</param>
    public void Add(Entity unit, float progress)
    {
        if (!attackTargets.Contains(unit)) waiting.Add((unit, progress));
    }

    /// <summary>Hits the units reached by now. Call it at each step of the movement.</summary>
    public void runTime()
    {
        double passed = Fight.Current.Time - start;
        for (int i = 0; i < waiting.Count; i++)
            if (passed >= duration || passed / duration > waiting[i].Progress) OnTriggerEntity(i--);
    }

    /// <summary>Hits all units that are left at the end of the movement.</summary>
    public void OnTriggerAll()
    {
        while (waiting.Count > 0) OnTriggerEntity(0);
    }

    void OnTriggerEntity(int at)
    {
        var unit = waiting[at].Unit;
        waiting.RemoveAt(at);
        if (!unit.IsDie) GameHelp.ShowHitEffect(data, unit);
    }
}
