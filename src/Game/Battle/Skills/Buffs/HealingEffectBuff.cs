namespace Starstack.Game;

/// <summary>
/// Changes the healing that a unit gets, and that its buffs give to others. The unit is the buff's owner, or its initiator.
/// </summary>
public sealed class HealingEffectBuff(bool isInitiators) : SetBuff
{
    /// <summary>The properties that it has changed. An initiator gets new ones in the next round, which must stay as they are.</summary>
    SkillBuffProperty healed = null!;

    protected override bool IsOver => CountTotalTime() >= durationTime;

    protected override void Set() => (healed = isInitiators ? initiator.entityInfo.buffProInfo : Properties).healingRate += Part + Flat;
    protected override void Unset() => healed.healingRate -= Part + Flat;
}
