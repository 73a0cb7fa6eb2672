using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A skill hits one unit on its way, in a dash or a sweep over the board.</summary>
public sealed class HitResultEffect(SkillData data, AttackLook look, Entity target) : AttackEffect(data, look)
{
    protected override float Delay => Look.Delay + Look.HitDelay;

    protected override void Begin()
    {
        ShowHit(target.HitPoint, Look.IsStageFollowing ? target : null);
        Hit(target, Look.StageRepeats);
        Tell(SkillUseState.damage, target);
        OnClearAll();
    }

    /// <summary>One picture is enough for all of its blows.</summary>
    protected override void ShowRepeat(Entity unit) { }
}
