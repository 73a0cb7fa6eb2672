using System.Numerics;

namespace Starstack.Game;

/// <summary>The numbers that fly up from a unit: large for critical hits and for much of its health, else small.</summary>
public abstract partial class Entity
{
    /// <summary>The part of its health from which a number is a large one.</summary>
    const float Much = 0.15f;

    /// <summary>Where texts of the unit rise.</summary>
    Vector3 TextPlace => entityInfo.damageValueNode?.Position ?? entityInfo.position;

    /// <summary>Shows what a shield has gained, or lost if negative.</summary>
    public void ShowShieldValue(int change) =>
        ShowNumber(change < 0 ? $"{change}" : $"+{change}", CombatTextType.GrayType, TextPlace,
            entityInfo.modelDir == ModelDir.left ? CombatTextDirectionType.Left : CombatTextDirectionType.Right);

    void ShowGain(float amount, DamageType type) =>
        ShowNumber(SkillHelp.GetDamageMsg(MathUtils.round(amount), type), SkillHelp.GetDamageMsgColor(type, entityInfo.type), TextPlace,
            GameHelp.GetAttackCombatTip(entityInfo.id, entityInfo.modelDir), isMuch: type == DamageType.addHp && IsMuch(amount));

    void ShowDamage(Hit hit) =>
        ShowNumber(SkillHelp.GetDamageMsg(hit.Amount, hit.Type), SkillHelp.GetDamageMsgColor(hit.Type, entityInfo.type),
            TextPlace + (entityInfo.GetFightConfig()?.damage_offset ?? default),
            GameHelp.GetAttackCombatTip(hit.AttackerId, entityInfo.modelDir), hit.State,
            hit.State == CombatTextStateType.CriticalState || IsMuch(hit.Amount));

    bool IsMuch(float amount) => amount >= Much * entityInfo.baseAtrribute.maxHp;

    void ShowNumber(string text, CombatTextType type, Vector3 at, CombatTextDirectionType side,
        CombatTextStateType state = CombatTextStateType.NormalState, bool isMuch = false)
    {
        if (Fight.Current.Picture.Seen) GameHelp.ShowCombatTip(text, type, at, side, state, this, isSmall: !isMuch);
    }
}
