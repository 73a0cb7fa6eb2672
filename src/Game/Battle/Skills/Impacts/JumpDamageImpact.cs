namespace Starstack.Game;

/// <summary>A big skill that leaps from foe to foe and strikes each as it lands. Blows miss its owner meanwhile.</summary>
public sealed class JumpDamageImpact(SkillData data) : Impact(data)
{
    readonly List<Entity> struck = [], found = [];

    protected override bool MovesOwner => true;

    public override IEnumerable<Until> Run()
    {
        Aim();
        if (Skill.attackTargets is [var first, ..]) Owner.CountDir(first.entityInfo.landId);
        Info.baseAtrribute.invincible = true;
        try
        {
            for (int left = Skill.GetTarget_skip() is [var jumps, ..] ? jumps : 3; left > 0; left--)
            {
                yield return Until.MovementEnds;
                if (!Jump()) yield break;
                yield return Until.MovementEnds;
                if (left > 1) Play(Owner.CheckAnimationState(SpineState.Skill) ? ModelState.Skill : ModelState.SkillReady);
            }
        }
        finally
        {
            Info.baseAtrribute.invincible = false;
        }
    }

    /// <summary>Leaps next to the first foe that it hasn't struck yet; when it has struck all, it starts over.</summary>
    bool Jump()
    {
        SectorAttackSelector.SelectTarget(Skill, SearchFor.Readiness, found);
        if (found.TrueForAll(struck.Contains)) struck.Clear();
        foreach (var target in found)
        {
            if (target.IsDie || struck.Contains(target)
                || AttackGridRule.GetDirEmptyLandId(target, Skill.baseSkillInfo.target_position) is not (> 0 and var landId)) continue;
            struck.Add(target);
            Owner.UpdateLandId(landId);
            Play(ModelState.SkillEnd);
            AimAt(target);
            if (Skill.IsDamageTargetRange) Aim();
            return true;
        }
        return false;
    }
}
