using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chain: it stretches to its first target, hits it, and jumps on to that target's friends, one after the other.</summary>
public sealed class LinkEffect(SkillData data, AttackLook look, Entity first) : AttackEffect(data, look)
{
    readonly List<Entity> linked = [];
    readonly Beam chain = new(look.Art, OrderOf(look.Order), look.Scale.Y);

    /// <summary>How many it strikes, by its owner's star step.</summary>
    int LinkCount =>
        Data.baseSkillInfo.target_numbers is var numbers && Owner.entityInfo.StarSteps is var step && numbers.Length >= step
            ? numbers[step - 1] : 1;

    protected override void Begin() => Jump(From, first);

    void Jump(Vector3 from, Entity target)
    {
        linked.Add(target);
        Report(SkillUseState.begin, target);
        var to = target.HitPoint;
        chain.Stretch(from, to);
        Later(LengthOf(Look.Art), () => Land(target, to));
    }

    void Land(Entity target, Vector3 at)
    {
        chain.End();
        ShowHit(at, Look.IsHitFollowing ? target : null);
        Hit(target, null);
        Report(SkillUseState.damage, target);
        if (linked.Count < LinkCount && Next(target) is { } next)
        {
            Report(SkillUseState.end, target);
            Jump(at, next);
        }
        else Later(HitLength, () =>
        {
            Report(SkillUseState.end, target);
            OnClearAll();
        });
    }

    /// <summary>A target's first friend that is near enough and hasn't been struck.</summary>
    Entity? Next(Entity from)
    {
        foreach (var unit in from.Friends)
            if (!unit.IsDie && !linked.Contains(unit)
                && Vector3.Distance(unit.entityInfo.position, from.entityInfo.position) <= Look.LinkDistance) return unit;
        return null;
    }

    public override void OnClearAll()
    {
        chain.End();
        base.OnClearAll();
    }
}
