using System.Numerics;

namespace Starstack.Game;

/// <summary>Where blows leave a unit and where they reach it, and how one sees that it is hit.</summary>
public abstract partial class Entity
{
    double hitSeenUntil;

    /// <summary>Where its attacks begin.</summary>
    public Vector3 AttackPoint(bool isSkill) => (isSkill ? entityInfo.spineGoSkillNode1 : entityInfo.spineGoAtkNode)?.Position ?? At;

    /// <summary>Where it is hit. Who has fallen is looked for on its tile.</summary>
    public Vector3 HitPoint => IsDie ? entityInfo.position : entityInfo.spineGoHitNode?.Position ?? At;

    /// <summary>Whether the picture of a blow has room on it: of several at once one is enough.</summary>
    /// <param name="seconds">For how long it would be there.</param>
    public bool TryShowHit(float seconds)
    {
        if (Fight.Current.Time < hitSeenUntil) return false;
        hitSeenUntil = Fight.Current.Time + seconds;
        return true;
    }

    /// <summary>It is squashed by a blow, and lights up as the attacker's file says.</summary>
    public void HitEffect(SkillData skill)
    {
        if (!Fight.Current.Picture.Seen || entityInfo.roleSpineGo is not { } model) return;
        EntityEffect.PlayEffect(model, skill.owner.entityInfo.GetFightConfig()?.Look(skill.IsSkill).Flash);
    }
}
