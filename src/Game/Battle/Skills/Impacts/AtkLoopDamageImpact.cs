namespace Starstack.Game;

/// <summary>A big skill that strikes again and again, each time a random other target.</summary>
public sealed class AtkLoopDamageImpact(SkillData data) : Impact(data)
{
    protected override bool MovesOwner => true;

    public override IEnumerable<Until> Run()
    {
        Info.roundAttackIds.Clear();
        yield return Until.MovementEnds;
        for (int left = MoreCasts; ; left--)
        {
            Play(Skill.animationName = ModelState.Skill);
            AimAtRandomTarget();
            yield return Until.MovementEnds;
            if (left == 0) break;
            yield return Pause;
        }
        Play(ModelState.SkillEnd);
        yield return Until.MovementEnds;
    }

    void AimAtRandomTarget()
    {
        Aim();
        if (Skill.attackTargets.Count == 0) return;
        var drawn = Skill.attackTargets[Fight.Current.Chance.Range(0, Skill.attackTargets.Count)];
        Info.roundAttackIds.Add(drawn.entityInfo.id);
        AimAt(drawn);
    }
}
