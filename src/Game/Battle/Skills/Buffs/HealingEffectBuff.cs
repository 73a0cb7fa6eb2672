namespace Starstack.Game;

/// <summary>Has all that heals a unit heal it more: its owner, or its initiator.</summary>
public sealed class HealingEffectBuff(bool isInitiators) : SetBuff
{
    /// <summary>The properties that it has changed. An initiator gets new ones with the next round, from which nothing may be taken.</summary>
    SkillBuffProperty healed = null!;

    protected override bool IsOver => CountTotalTime() >= durationTime;

    protected override void Set() => (healed = isInitiators ? initiator.entityInfo.buffProInfo : Properties).healingRate += Part + Flat;
    protected override void Unset() => healed.healingRate -= Part + Flat;
}
