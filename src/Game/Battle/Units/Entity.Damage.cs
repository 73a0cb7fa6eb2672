using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where a blow came from.</summary>
public enum DamageFromType { none = -1, attack = 1, skill = 2, buff = 3 }

/// <summary>
/// What happens to a unit that is hit. A blow is calculated at once, but felt only when the code that shows it says that it has
/// landed. Life that it steals and thorns that it meets are felt at the same moment.
/// </summary>
public abstract partial class Entity
{
    /// <param name="Amount">What shields have left of it.</param>
    /// <param name="Thorns">What the attacker gets back when it lands.</param>
    /// <param name="Stolen">The health that the attacker gains by it.</param>
    readonly record struct Hit(int Amount, DamageType Type, DamageFromType From, int AttackerId,
        CombatTextStateType State = CombatTextStateType.NormalState, int Thorns = 0, int Stolen = 0)
    {
        /// <summary>Whether it does nothing; the player is then shown why.</summary>
        public bool IsAverted => State is CombatTextStateType.MissState or CombatTextStateType.DefenseState;
    }

    /// <summary>Blows that haven't landed yet, oldest first.</summary>
    readonly List<Hit> hits = [];
    bool isSplashing;

    /// <summary>Calculates a skill's hit on the unit.</summary>
    /// <param name="multRate">How much harder than usual; above 1 it is a critical hit.</param>
    public void OnSkillDamage(SkillData data, bool isMiss, float multRate)
    {
        if (IsDie || entityInfo.entityCtrlState != EntityCtrlState.War) return;
        var attacker = data.owner.entityInfo;
        var damage = SkillProperty.GetSkillDamage(data.baseSkillInfo, attacker, entityInfo);
        if (data.IsSkill) damage.damageValue = GetBuffDamage(data.baseSkillInfo, damage.damageValue);
        else damage.damageValue += Strengthen(attacker);
        damage.damageValue += MathUtils.round(entityInfo.buffProInfo.addDamageRate * damage.damageValue);
        damage.damageValue = Math.Max(0, MathUtils.round(damage.damageValue * multRate));
        if (!isMiss) damage.damageValue = MathUtils.round((1 + attacker.damagePercent) * damage.damageValue);
        var (thorns, stolen) = isMiss ? (0, 0) : (entityInfo.GetReboundDamage(damage), attacker.GetVampire(damage));
        var state = entityInfo.AbsoluteDefense > 0 ? CombatTextStateType.DefenseState
            : isMiss ? CombatTextStateType.MissState : multRate > 1 ? CombatTextStateType.CriticalState : CombatTextStateType.NormalState;
        hits.Add(AbsorbHit(new(damage.damageValue, damage.type, data.IsSkill ? DamageFromType.skill : DamageFromType.attack, attacker.id,
            state, thorns, stolen)));
    }

    /// <summary>What buffs add to an attacker's normal attacks. One kind comes as a blow of its own.</summary>
    int Strengthen(EntityInfo attacker)
    {
        var set = attacker.buffProInfo;
        if (set.normalAloneDamageCount > 0)
        {
            set.normalAloneDamageCount--;
            hits.Add(AbsorbHit(new(MathUtils.round(set.normalAloneDamage), DamageType.magic, DamageFromType.attack, attacker.id)));
        }
        if (set.normalDamageCount <= 0) return 0;
        set.normalDamageCount--;
        return MathUtils.round(set.addNormalDamage);
    }

    /// <summary>Damage with the part that a skill's buff adds by <see cref="BuffCondition.TargetDamagePercent"/>.</summary>
    static int GetBuffDamage(skill row, int damage)
    {
        foreach (var effect in ConfigCache.instance.GetSkillBuff(row, BuffCondition.ToDamage))
            if (effect.condition_supplement_parameter.Length > 0)
                return effect.buff_condition_supplement != (int)BuffCondition.TargetDamagePercent
                    || effect.buff_value is not [[.., var part], ..] ? damage
                    : damage + MathUtils.round(damage * part * ConstConfig.oneTenThousandth);
        return damage;
    }

    /// <summary>Applies an amount at once: damage, which shields reduce, or healing.</summary>
    public void OnDamage(int damage, DamageType damageType, DamageFromType fromType, int attackerId)
    {
        if (entityInfo.entityCtrlState == EntityCtrlState.War) ApplyHit(AbsorbHit(new(damage, damageType, fromType, attackerId)));
    }

    /// <summary>Lets shields absorb what they can. The rest goes into the statistics.</summary>
    Hit AbsorbHit(Hit hit)
    {
        if (hit.IsAverted) return hit with { Amount = 0 };
        if (hit.Type == DamageType.addHp) return hit;
        int left = entityInfo.CheckBuffShield(CheckSkillShield(hit.Amount));
        if (left > 0)
        {
            OnCheckSplashDamage(left);
            SkillHelp.StaticalDamage(hit.AttackerId, entityInfo.id, hit.Type, left);
        }
        return hit with { Amount = left };
    }

    /// <summary>Lets a skill's shield absorb what it can, and returns the rest.</summary>
    int CheckSkillShield(int damage)
    {
        int before = entityInfo.baseAtrribute.shieldValue;
        if (damage <= 0 || before <= 0) return damage;
        int taken = Math.Min(before, damage);
        entityInfo.baseAtrribute.shieldValue = before - taken;
        ShowShieldValue(-taken);
        EventName.UpdateShield.Raise(entityInfo.id);
        return damage - taken;
    }

    /// <summary>
    /// Hurts the foes around a damaged unit that has a <see cref="SplashBuff"/>. Two such units don't hurt each other endlessly.
    /// </summary>
    void OnCheckSplashDamage(int damage)
    {
        if (isSplashing || buff.Get(entityInfo.buffProInfo.splashDamageBuffID) is not { } row) return;
        isSplashing = true;
        int part = MathUtils.round(damage * row.buff_value.At(0, 0) * ConstConfig.oneTenThousandth);
        foreach (int land in GameHelp.GetLandRangeIds(this, entityInfo.GetAtkRangeId(row.damage_range), entityInfo.landId))
            if (GameHelp.GetGridEntity(land) is { } near && !IsFriend(near))
                near.OnDamage(part, DamageType.buff, DamageFromType.buff, entityInfo.id);
        isSplashing = false;
    }

    /// <summary>Lands all pending normal attacks on the unit.</summary>
    public void OnTriggerNormalDamage()
    {
        while (Land(DamageFromType.attack)) { }
    }

    /// <summary>Lands the oldest pending blow of a big skill on it.</summary>
    public void OnTriggerSkillDamage() => Land(DamageFromType.skill);

    /// <summary>Lands the oldest pending blow of a kind, with its thorns and stolen life. False when there is none.</summary>
    bool Land(DamageFromType from)
    {
        int at = 0;
        while (at < hits.Count && hits[at].From != from) at++;
        if (at == hits.Count) return false;
        var hit = hits[at];
        hits.RemoveAt(at);
        if (GameHelp.GetTargetEntity(hit.AttackerId) is { IsDie: false } attacker)
        {
            attacker.OnDamage(hit.Thorns, DamageType.buff, DamageFromType.buff, entityInfo.id);
            attacker.OnDamage(hit.Stolen, DamageType.addHp, DamageFromType.buff, hit.AttackerId);
        }
        // Some figures take a moment to feel it.
        if (entityInfo.GetFightConfig()?.damage_delayTime is > 0 and var delay) ApplyHitAfter(delay * ConstConfig.oneThousandth, hit);
        else ApplyHit(hit);
        return true;
    }

    // Separate, so that only a hit that is felt late allocates a delegate.
    void ApplyHitAfter(float seconds, Hit hit) => Fight.Current.After(seconds, () => ApplyHit(hit));

    void ApplyHit(Hit hit)
    {
        if (hit is { Amount: < 1, IsAverted: false }) return;
        if (hit.From != DamageFromType.buff) entityInfo.damgeTime = Fight.Current.Time;
        if (!hit.IsAverted) OnCheckDamage(hit.Type == DamageType.addHp ? -hit.Amount : hit.Amount, hit.AttackerId);
        OnShowDamageValue(hit);
    }

    void OnCheckDamage(int damage, int attackerId)
    {
        if (!IsDie && entityInfo.entityGo != null && !State.IsBloodLocked) UpdateHp(damage, attackerId);
    }

    void UpdateHp(int damage, int attackerId)
    {
        // Listeners make the unit fall if no health is left.
        entityInfo.SetHp(Math.Max(0, entityInfo.baseAtrribute.hp - damage));
        if (entityInfo.baseAtrribute.hp > 0) return;
        // KillEnemy sets off buffs of the unit that falls, not of its killer.
        charSkillSystem.CheckBuffCondition(charSkillManager.curSkillData, BuffCondition.KillEnemy);
        SkillHelp.SetKillerMp(attackerId);
    }

    /// <summary>Takes all its health, whatever protects it, and removes it without a fall.</summary>
    public void Vanish(Entity by)
    {
        int left = (int)MathF.Ceiling(entityInfo.baseAtrribute.hp);
        SkillHelp.StaticalDamage(by.entityInfo.id, entityInfo.id, DamageType.buff, left);
        UpdateHp(left, by.entityInfo.id);
        Leave();
    }

    /// <summary>
    /// Shows a blow's number. The unit gains mana from being hit; a blow that couldn't hurt it lowers its
    /// <see cref="EntityInfo.AbsoluteDefense"/> by one.
    /// </summary>
    void OnShowDamageValue(Hit hit)
    {
        if (hit.From is DamageFromType.attack or DamageFromType.skill) AddMp(sundry.Number(ManaForWound));
        if (hit.State == CombatTextStateType.DefenseState) entityInfo.UseAbsoluteDefense();
        SetDefenseNode();
        ShowDamage(hit);
    }
}
