using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows one unit's attacks and lands its blows.</summary>
public sealed class GameFightEffect(Entity owner)
{
    public Entity ownerEntity => owner;

    /// <summary>Shows a skill whose blows land now.</summary>
    public void Play(SkillData skill) => Complete(skill);

    /// <summary>Shows a skill with which its owner begins to strike.</summary>
    public void PlayAtkEffect(SkillData skill) => Complete(skill);

    /// <summary>Shows that a skill has reached somebody on its way.</summary>
    public void PlayHit(SkillData skill, Entity target) => Complete(skill);

    /// <summary>There is nothing to be seen of an attack: it lands at once.</summary>
    void Complete(SkillData skill)
    {
        var (row, info) = (skill.baseSkillInfo, owner.entityInfo);
        bool hurts = row.function_type != (int)SkillFunctionType.Healing;
        for (int i = 0; i < skill.attackTargets.Count; i++)
        {
            var target = skill.attackTargets[i];
            if (target.IsDie) continue;
            if (hurts && !owner.IsFriend(target))
            {
                SkillHelp.OnUseSkillDamage(skill, target, isMultiple: false);
                if (skill.IsSkill) target.OnTriggerSkillDamage();
                else target.OnTriggerNormalDamage();
            }
            foreach (var state in (ReadOnlySpan<SkillUseState>)[SkillUseState.begin, SkillUseState.damage, SkillUseState.end])
                GameHelp.DispathSkill(row.id, state, info.id, target.entityInfo.id, isGroup: true);
        }
    }

    /// <summary>Ends what it shows, at once or when it has had time to fade.</summary>
    public void OnClearAll(bool isClear) { }
}
