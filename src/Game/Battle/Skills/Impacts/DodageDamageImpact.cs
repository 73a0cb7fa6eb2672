using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A big skill whose owner first leaps away from targets that are too near, if there is room for that.</summary>
public sealed class DodageDamageImpact(SkillData data) : Impact(data)
{
    protected override bool MovesOwner => true;

    public override IEnumerable<Until> Run()
    {
        Aim();
        for (int left = MoreCasts; ; left--)
        {
            if (IsTargetNear() && AttackGridRule.CheckDirEmpty(Owner, Skill.baseSkillInfo.move_supplement.At(1)) is > 0 and var landId)
            {
                MapManager.Map.LockMapTile(landId, Info.id);
                Info.baseAtrribute.invincible = true;
                try
                {
                    Play(ModelState.JumpStart);
                    yield return Until.MovementEnds;
                    Owner.UpdateLandId(landId);
                    Play(ModelState.JumpEnd);
                    yield return Until.MovementEnds;
                }
                finally
                {
                    Info.baseAtrribute.invincible = false;
                    if (Info.landId != landId) MapManager.Map.UnLockMapTile(landId, Info.id);
                }
                StrikeAgain();
            }
            yield return Until.MovementEnds;
            if (left == 0) yield break;
            yield return Pause;
            StrikeAgain();
        }
    }

    bool IsTargetNear()
    {
        int near = Skill.baseSkillInfo.move_condition.At(1);
        return Skill.attackTargets.Exists(target =>
            Math.Abs(target.Cell.Column - Owner.Cell.Column) < near && Math.Abs(target.Cell.Row - Owner.Cell.Row) < near);
    }
}
