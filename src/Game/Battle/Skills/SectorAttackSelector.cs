namespace Starstack.Game;

/// <summary>What somebody wants to know of a skill's range.</summary>
public enum SearchFor { Readiness = 0, Trigger = 1, Damage = 2 }

/// <summary>Finds those whom a skill reaches. It doesn't yet: until then everybody walks on until he stands face to face with a foe.</summary>
public sealed class SectorAttackSelector
{
    /// <param name="isAll">Takes all in reach, however many the skill is for.</param>
    /// <param name="found">Those found are added to it.</param>
    public void SelectTarget(SkillData data, SearchFor purpose, bool isAll, List<Entity> found) { }
}
