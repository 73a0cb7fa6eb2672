using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What buffs and healers do to a unit's attributes, health and mana.</summary>
public abstract partial class Entity
{
    /// <summary>Adds to an attribute as long as a buff lasts. Health and mana stay afterwards.</summary>
    public void AddProperty(AttributesType type, int buffId, float value, Entity from)
    {
        if (type == AttributesType.curHp) Heal(value, from);
        else if (type == AttributesType.curMp) GainMana(value);
        else
        {
            entityInfo.AddPropertyValue(type, buffId, value);
            OnPropertyChange(type, isFilled: true);
        }
    }

    public void RemoveProperty(AttributesType type, int buffId)
    {
        entityInfo.RemovePropertyValue(type, buffId);
        OnPropertyChange(type, isFilled: false);
    }

    void OnPropertyChange(AttributesType type, bool isFilled)
    {
        if (type == AttributesType.atkSpeed) entityInfo.UpdateAtkSpeed();
        else if (type == AttributesType.absoluteDefense) SetDefenseNode();
        else if (type == AttributesType.maxHp)
        {
            var set = entityInfo.baseAtrribute;
            set.SetAttribute(AttributesType.maxHp, MathUtils.round(entityInfo.GetEntityAttribute(AttributesType.maxHp)));
            entityInfo.SetHp(isFilled ? set.maxHp : set.hp);
        }
    }

    /// <summary>Heals the unit, with what buffs add to that.</summary>
    public void Heal(float amount, Entity healer)
    {
        amount += MathUtils.round(amount * entityInfo.buffProInfo.healingRate);
        if (amount <= 0 || IsDie || State.IsBloodLocked) return;
        entityInfo.SetHp(entityInfo.baseAtrribute.hp + MathUtils.round(amount));
        ShowGain(amount, DamageType.addHp);
        SkillHelp.StaticalHealing(healer.entityInfo.id, amount);
    }

    /// <summary>Gives the unit mana, or takes some away, and shows it.</summary>
    public void GainMana(float amount)
    {
        if (IsDie) return;
        AddMp(MathUtils.round(amount));
        ShowGain(amount, DamageType.addMagic);
    }
}
