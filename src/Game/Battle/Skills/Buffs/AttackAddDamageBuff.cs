using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Has some of its owner's normal attacks bring a magic blow with them.</summary>
public sealed class AttackAddDamageBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime || ownerEntity.entityInfo.buffProInfo.normalAloneDamageCount == 0;
    protected override bool EndsAtOnce => IsTimeless;
    protected override bool TakesBack => durationTime >= 0;

    protected override void Set() => Bonus(ShareOf(ownerEntity) + Flat, buffInfo.number_of_times.AtStep(ownerEntity.entityInfo.StarSteps));
    protected override void Unset() => Bonus(0, 0);

    void Bonus(float damage, int attacks) =>
        (ownerEntity.entityInfo.buffProInfo.normalAloneDamage, ownerEntity.entityInfo.buffProInfo.normalAloneDamageCount) = (damage, attacks);
}
