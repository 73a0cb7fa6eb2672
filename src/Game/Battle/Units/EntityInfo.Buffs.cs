using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What buffs have set on a unit.</summary>
public sealed partial class EntityInfo
{
    public SkillBuffProperty buffProInfo { get; private set; } = new();

    /// <summary>Buffs that hold it fast, and kinds of buffs that it is immune to.</summary>
    readonly List<int> bodyBuffs = [], immunizationState = [];

    /// <summary>Buffs that artifacts bring and that wait for their moment.</summary>
    public readonly List<int> artifactAttributeBuffs = [];

    public void AddBuff(int buffId)
    {
        if (!bodyBuffs.Contains(buffId)) bodyBuffs.Add(buffId);
    }

    public void RemoveBuff(int buffId) => bodyBuffs.Remove(buffId);

    public bool CheckImmunizationState(int sign) => immunizationState.Contains(sign);

    public void SetImmunizationState(int sign)
    {
        if (!CheckImmunizationState(sign)) immunizationState.Add(sign);
    }

    public void ClearImmunizationState(int sign) => immunizationState.Remove(sign);

    /// <summary>Whether the unit can do nothing: it is stunned, frozen, or slowed to a standstill.</summary>
    public bool IsInterruptAll() => bodyBuffs.Count > 0;
}

/// <summary>Single properties that buffs set on a unit, for damage, healing and mana to read. Buffs set them back when they end.</summary>
public sealed class SkillBuffProperty
{
    /// <summary>The present normal attack has brought its mana already.</summary>
    public bool isAddMp;

    // Parts of what is usual: mana, healing and damage that the unit gets; damage that it gives back or lives on
    public float addMpRate, healingRate, addDamageRate, physicalReboundRate, magicReboundRate;

    // Normal attacks that deal more, and those that deal something besides
    public float addNormalDamage, normalAloneDamage;
    public int normalDamageCount, normalAloneDamageCount;

    /// <summary>The cat that it is linked with; 0 is none.</summary>
    public int linkTargetId;
    public int shieldValue;

    /// <summary>The area that those stronger attacks reach; 0 is their own.</summary>
    public int normalStyleId;

    /// <summary>Buffs that splash its wounds on others, and that it gives to attackers; below 1 there are none.</summary>
    public int splashDamageBuffID, triggerBuffId;
}
