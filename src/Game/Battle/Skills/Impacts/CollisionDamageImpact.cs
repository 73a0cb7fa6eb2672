using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A big skill that runs into its target and back. Its blow comes at a key frame, as with all other skills.</summary>
public sealed class CollisionDamageImpact(SkillData data) : Impact(data)
{
    const float There = 0.1f, Back = 0.15f;

    protected override bool MovesOwner => true;

    public override IEnumerable<Until> Run()
    {
        Aim();
        if (Skill.attackTargets.Find(unit => !unit.IsDie) is { } target && Info.entityGo is { } node)
            try
            {
                AimAt(target);
                node.MoveTo(target.At, There);
                yield return new Until(There);
                node.MoveTo(Info.position, Back);
                yield return new Until(Back);
            }
            finally
            {
                node.KillTweens();
                if (!Owner.IsDie) Owner.ResetPos();
            }
        yield return Until.MovementEnds;
    }
}
