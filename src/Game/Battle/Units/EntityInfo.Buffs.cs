using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What buffs have set on a unit.</summary>
public sealed partial class EntityInfo
{
    public SkillBuffProperty buffProInfo { get; private set; } = new();

    /// <summary>Buffs that keep the unit from acting, and the kinds (<see cref="buff.plus_minus"/>) that it is immune to.</summary>
    readonly List<int> bodyBuffs = [], immunizationState = [];

    /// <summary>Buffs from artifacts that wait for their <see cref="BuffCondition"/>.</summary>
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
