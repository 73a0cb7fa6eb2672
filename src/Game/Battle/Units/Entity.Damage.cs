using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where a blow came from.</summary>
public enum DamageFromType { none = -1, attack = 1, skill = 2, buff = 3 }

/// <summary>
/// What becomes of a unit that is hit. A blow is worked out when it reaches the unit and filed under a number; it is felt when
/// whoever shows it says that it has landed. Life that it steals and thorns that it meets are felt in the same moment.
/// </summary>
public abstract partial class Entity
{
    /// <summary>A blow that has been worked out and not yet been felt.</summary>
    readonly record struct Hit(int Id, int Amount, DamageType Type, DamageFromType From, int AttackerId, CombatTextStateType State);

    readonly List<Hit> hits = [];
    bool isSplashing;

    /// <summary>A skill hits the unit.</summary>
    /// <param name="multRate">How much harder than usual; above 1 it is a critical hit.</param>
    public void OnSkillDamage(SkillData data, bool isMiss, float multRate)
    {
        if (IsDie || entityInfo.entityCtrlState != EntityCtrlState.War) return;
        var attacker = data.owner.entityInfo;
        var damage = SkillProperty.GetSkillDamage(data.baseSkillInfo, attacker, entityInfo);
        int id = GameGlobalVar.instance.GetDamageId();
        if (data.IsSkill)
        {
            entityInfo.skillDamageIds.Add(id);
            damage.damageValue = GetBuffDamage(data.baseSkillInfo, damage.damageValue);
        }
        else
        {
            entityInfo.atkDamageIds.Add(id);
            damage.damageValue += Strengthen(attacker);
        }
        damage.damageValue += MathUtils.round(entityInfo.buffProInfo.addDamageRate * damage.damageValue);
        damage.damageValue = Math.Max(0, MathUtils.round(damage.damageValue * multRate));
        if (!isMiss)
        {
            damage.damageValue = MathUtils.round((1 + attacker.damagePercent) * damage.damageValue);
            OnCheckReboundBuff(damage, data.owner);
            data.owner.OnVampire(damage);
        }
        var state = entityInfo.AbsoluteDefense > 0 ? CombatTextStateType.DefenseState
            : isMiss ? CombatTextStateType.MissState : multRate > 1 ? CombatTextStateType.CriticalState : CombatTextStateType.NormalState;
        OnDamage(damage.damageValue, damage.type, data.IsSkill ? DamageFromType.skill : DamageFromType.attack, attacker.id, id, state);
    }

    /// <summary>What buffs add to an attacker's normal attacks. One kind comes as a blow of its own.</summary>
    int Strengthen(EntityInfo attacker)
    {
        var set = attacker.buffProInfo;
        if (set.normalAloneDamageCount > 0)
        {
            set.normalAloneDamageCount--;
            int id = GameGlobalVar.instance.GetDamageId();
            entityInfo.atkDamageIds.Add(id);
            OnDamage(MathUtils.round(set.normalAloneDamage), DamageType.magic, DamageFromType.attack, attacker.id, id);
        }
        if (set.normalDamageCount <= 0) return 0;
        set.normalDamageCount--;
        return MathUtils.round(set.addNormalDamage);
    }

    /// <summary>Some skills hit harder for what they do besides.</summary>
    static int GetBuffDamage(skill row, int damage)
    {
        foreach (var effect in ConfigCache.instance.GetSkillBuff(row, BuffCondition.ToDamage))
            if (effect.condition_supplement_parameter.Length > 0)
                return effect.buff_condition_supplement != (int)BuffCondition.TargetDamagePercent || effect.buff_value is not [[.., var part], ..] ? damage
                    : damage + MathUtils.round(damage * part * ConstConfig.oneTenThousandth);
        return damage;
    }

    /// <summary>Thorns: an attacker gets a part back.</summary>
    void OnCheckReboundBuff(DamageInfo damage, Entity attacker)
    {
        int rebound = entityInfo.GetReboundDamage(damage);
        if (rebound < 1 || attacker.IsDie) return;
        int id = GameGlobalVar.instance.GetDamageId();
        attacker.entityInfo.reboundDamageIds.Add(id);
        attacker.OnDamage(rebound, DamageType.buff, DamageFromType.buff, entityInfo.id, id);
    }

    /// <summary>Lives on a part of the damage that it deals.</summary>
    void OnVampire(DamageInfo damage)
    {
        int heal = entityInfo.GetVampire(damage);
        if (heal < 1) return;
        int id = GameGlobalVar.instance.GetDamageId();
        entityInfo.VampireIds.Add(id);
        OnDamage(heal, DamageType.addHp, DamageFromType.buff, entityInfo.id, id);
    }

    /// <summary>Takes an amount: damage, which shields lessen, or health.</summary>
    /// <param name="damageId">The number that it waits under until it lands; below 1 it is felt at once.</param>
    public void OnDamage(int damage, DamageType damageType, DamageFromType fromType, int attackerId, int damageId = 0, CombatTextStateType state = CombatTextStateType.NormalState)
    {
        if (entityInfo.entityCtrlState != EntityCtrlState.War) return;
        if (state is CombatTextStateType.MissState or CombatTextStateType.DefenseState) damage = 0;
        else if (damageType is DamageType.physical or DamageType.magic or DamageType.buff)
        {
            damage = entityInfo.CheckBuffShield(CheckSkillShield(damage));
            if (damage < 1) return;
            OnCheckSplashDamage(damage);
            SkillHelp.StaticalDamage(attackerId, entityInfo.id, damageType, damage);
        }
        var hit = new Hit(damageId, damage, damageType, fromType, attackerId, state);
        if (damageId < 1) Feel(hit, default);
        else hits.Add(hit);
    }

    /// <summary>Lets a skill's shield take what it can, and tells what it leaves.</summary>
    int CheckSkillShield(int damage)
    {
        int before = entityInfo.baseAtrribute.shieldValue;
        if (damage <= 0 || before <= 0) return damage;
        int taken = Math.Min(before, damage);
        entityInfo.baseAtrribute.shieldValue = before - taken;
        ShowShieldValue(-taken);
        EventManager.Dispatch(EventName.UpdateShield, entityInfo.id);
        return damage - taken;
    }

    /// <summary>Some units' wounds hurt those around them, too; but wounds of that kind go no further.</summary>
    void OnCheckSplashDamage(int damage)
    {
        if (isSplashing || buff.Get(entityInfo.buffProInfo.splashDamageBuffID) is not { } row) return;
        isSplashing = true;
        int part = MathUtils.round(damage * row.buff_value.At(0, 0) * ConstConfig.oneTenThousandth);
        foreach (int land in GameHelp.GetLandRangeIds(this, entityInfo.GetAtkRangeId(row.damage_range), entityInfo.landId))
            if (GameHelp.GetGridEntity(land) is { } near && !IsFriend(near)) near.OnDamage(part, DamageType.buff, DamageFromType.buff, entityInfo.id);
        isSplashing = false;
    }

    /// <summary>A normal attack has landed on the unit: it feels all that were on their way.</summary>
    public void OnTriggerNormalDamage()
    {
        var waiting = entityInfo.atkDamageIds;
        while (waiting.Count > 0) Land(Next(waiting));
    }

    /// <summary>A big skill has landed on it: it feels the one that is on its way longest.</summary>
    public void OnTriggerSkillDamage()
    {
        if (entityInfo.skillDamageIds.Count > 0) Land(Next(entityInfo.skillDamageIds));
    }

    /// <summary>A blow lands, and with it what it has brought its attacker.</summary>
    void Land(int damageId)
    {
        foreach (var hit in hits)
            if (hit.Id == damageId && GameHelp.GetTargetEntity(hit.AttackerId) is { } attacker)
            {
                attacker.Release(attacker.entityInfo.reboundDamageIds);
                attacker.Release(attacker.entityInfo.VampireIds);
                break;
            }
        OnTriggerDamage(damageId);
    }

    void Release(List<int> waiting)
    {
        if (waiting.Count > 0) OnTriggerDamage(Next(waiting));
    }

    static int Next(List<int> waiting)
    {
        int id = waiting[0];
        waiting.RemoveAt(0);
        return id;
    }

    /// <summary>Feels what was filed under a number; some figures take a moment for it.</summary>
    void OnTriggerDamage(int damageId)
    {
        if (entityInfo.GetFightConfig()?.damage_delayTime is > 0 and var delay) FeelAfter(delay * ConstConfig.oneThousandth, damageId);
        else Feel(damageId);
    }

    void FeelAfter(float seconds, int damageId) => Fight.Current.After(seconds, () => Feel(damageId));

    void Feel(int damageId)
    {
        for (int i = 0; i < hits.Count; i++)
        {
            if (hits[i].Id != damageId) continue;
            var hit = hits[i];
            hits.RemoveAt(i--);
            entityInfo.damgeTime = Fight.Current.Time;
            Feel(hit, entityInfo.GetFightConfig()?.damage_offset ?? default);
        }
    }

    void Feel(Hit hit, Vector3 offset)
    {
        if (hit.State is not (CombatTextStateType.MissState or CombatTextStateType.DefenseState)) OnCheckDamage(hit.Amount, hit.AttackerId, hit.Type);
        OnShowDamageValue(hit, offset);
    }

    void OnCheckDamage(int damage, int attackerId, DamageType type)
    {
        if (entityInfo.entityGo == null || IsDie || GameGlobalVar.instance is { isSkillEditor: true, isLockBlood: true }) return;
        if (type is DamageType.physical or DamageType.magic or DamageType.buff) UpdateHp(damage, attackerId);
        else if (type == DamageType.addHp) UpdateHp(-damage, attackerId);
    }

    void UpdateHp(int damage, int attackerId)
    {
        // Whoever hears of it has the unit fall if nothing is left.
        entityInfo.SetHp(Math.Max(0, entityInfo.baseAtrribute.hp - damage));
        if (entityInfo.baseAtrribute.hp > 0) return;
        charSkillSystem.CheckBuffCondition(charSkillManager.curSkillData, BuffCondition.KillEnemy);
        SkillHelp.SetKillerMp(attackerId);
    }

    /// <summary>Takes all that it has left, whatever protects it, and has it gone without a fall.</summary>
    public void Vanish(Entity by)
    {
        UpdateHp((int)entityInfo.baseAtrribute.hp + 1, by.entityInfo.id);
        Leave();
    }

    /// <summary>Shows a blow's number. Who is hit gains mana by it, and who can't be hurt so many times can't be once less.</summary>
    void OnShowDamageValue(Hit hit, Vector3 offset)
    {
        if (hit.From is DamageFromType.attack or DamageFromType.skill) AddMp(Sundry(ManaForWound));
        if (hit.State == CombatTextStateType.DefenseState) entityInfo.UseAbsoluteDefense();
        SetDefenseNode();
        if (!Fight.Current.Picture.Seen) return;
        GameHelp.ShowCombatTip(SkillHelp.GetDamageMsg(hit.Amount, hit.Type), SkillHelp.GetDamageMsgColor(hit.Type, entityInfo.type), TextPlace + offset,
            GameHelp.GetAttackCombatTip(hit.AttackerId, entityInfo.modelDir), hit.State);
    }
}
