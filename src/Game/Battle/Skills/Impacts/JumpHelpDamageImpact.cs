namespace Starstack.Game;

/// <summary>A big skill that leaps to the friend that needs it most, and strikes the foes around. A lone unit stays where it is.</summary>
public sealed class JumpHelpDamageImpact(SkillData data) : Impact(data)
{
    public override IEnumerable<Until> Run()
    {
        yield return Until.MovementEnds;
        Aim();
        if (Skill.attackTargets is [var friend, ..] && friend != Owner)
        {
            if (AttackGridRule.GetDirEmptyLandId(friend, Skill.baseSkillInfo.target_position) is not (> 0 and var landId)) yield break;
            Owner.UpdateLandId(landId);
        }
        Play(ModelState.SkillEnd);
        Skill.condition = SkillTargetCondition.InArea;
        Aim();
        Skill.condition = SkillTargetCondition.MinBloodPercentFriend;
        yield return Until.MovementEnds;
    }
}
