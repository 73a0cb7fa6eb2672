using System.Numerics;

namespace Starstack.Game;

/// <summary>Where blows start from a unit and where they hit it, and how a hit is shown.</summary>
public abstract partial class Entity
{
    double hitSeenUntil;

    /// <summary>Where its attacks begin.</summary>
    public Vector3 AttackPoint(bool isSkill) => (isSkill ? entityInfo.spineGoSkillNode1 : entityInfo.spineGoAtkNode)?.Position ?? At;

    /// <summary>Where it is hit; for a fallen unit, the middle of its tile.</summary>
    public Vector3 HitPoint => IsDie ? entityInfo.position : entityInfo.spineGoHitNode?.Position ?? At;

    /// <summary>Whether to show another blow's picture on it: one at a time is enough.</summary>
    /// <param name="seconds">How long it would be shown.</param>
    public bool TryShowHit(float seconds)
    {
        if (Fight.Current.Time < hitSeenUntil) return false;
        hitSeenUntil = Fight.Current.Time + seconds;
        return true;
    }

    /// <summary>Squashes it by a blow, and lights it up as the attacker's file says.</summary>
    public void HitEffect(SkillData skill)
    {
        if (!Fight.Current.Picture.Seen || entityInfo.roleSpineGo is not { } model) return;
        EntityEffect.PlayEffect(model, skill.owner.entityInfo.GetFightConfig()?.Look(skill.IsSkill).Flash);
    }
}
