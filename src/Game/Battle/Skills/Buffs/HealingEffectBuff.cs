namespace Starstack.Game;

/// <summary>Strengthens all healing of a unit: its owner, or its initiator.</summary>
public sealed class HealingEffectBuff(bool isInitiators) : SetBuff
{
    /// <summary>The properties that it has changed. An initiator gets new ones in the next round, which must stay as they are.</summary>
    SkillBuffProperty healed = null!;

    protected override bool IsOver => CountTotalTime() >= durationTime;

    protected override void Set() => (healed = isInitiators ? initiator.entityInfo.buffProInfo : Properties).healingRate += Part + Flat;
    protected override void Unset() => healed.healingRate -= Part + Flat;
}
