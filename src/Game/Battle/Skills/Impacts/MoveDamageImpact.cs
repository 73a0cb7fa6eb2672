using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A big skill that dashes through foes to the farthest one and lands next to it, once or several times.</summary>
public sealed class MoveDamageImpact(SkillData data) : Impact(data)
{
    const float Dash = 0.25f, Landing = 0.05f;

    protected override bool MovesOwner => true;

    public override IEnumerable<Until> Run()
    {
        try
        {
            for (int casts = MoreCasts; ; casts--)
            {
                yield return Until.MovementEnds;
                for (int left = MoreBlows; ; left--)
                {
                    Aim();
                    if (Skill.attackTargets.Where(unit => !unit.IsDie).MaxBy(Owner.DistanceTo) is not { } target
                        || Info.entityGo is not { } node) break;
                    AimAt(target);
                    if (Info.modelState != ModelState.Skill) Play(ModelState.Skill);
                    var way = SkillHelp.FindDirDistanceEntity(Skill, Owner.At, target.At, Dash);
                    node.MoveTo(target.At, Dash).OnStep(() => way?.runTime());
                    yield return new Until(Dash);
                    way?.OnTriggerAll();
                    if (AttackGridRule.GetDirEmptyLandId(target, Skill.baseSkillInfo.target_position) is > 0 and var landId)
                    {
                        Owner.SetLandId(landId);
                        node.MoveTo(Info.position, Landing);
                        yield return new Until(Landing);
                    }
                    if (left == 0) break;
                    yield return Between;
                }
                Play(ModelState.SkillEnd);
                if (casts == 0) break;
                yield return Until.MovementEnds;
                yield return Pause;
                StrikeAgain();
            }
            yield return Until.MovementEnds;
        }
        finally
        {
            if (!Owner.IsDie) Owner.ResetPos();
        }
    }
}
