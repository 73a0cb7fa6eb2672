using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The hit of a skill on one unit that a dash or a sweep over the board has reached.</summary>
public sealed class HitResultEffect(SkillData data, AttackLook look, Entity target) : AttackEffect(data, look)
{
    protected override float Delay => Look.Delay + Look.HitDelay;

    protected override void Begin()
    {
        ShowHit(target.HitPoint, Look.IsStageFollowing ? target : null);
        Hit(target, Look.StageRepeats);
        Report(SkillUseState.damage, target);
        OnClearAll();
    }

    /// <summary>Does nothing: one picture is enough for all of its blows.</summary>
    protected override void ShowRepeat(Entity unit) { }
}
