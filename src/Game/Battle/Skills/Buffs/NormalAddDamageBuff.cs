using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Makes some of its owner's normal attacks harder.</summary>
public sealed class NormalAddDamageBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime || ownerEntity.entityInfo.buffProInfo.normalDamageCount == 0;
    protected override bool EndsAtOnce => IsTimeless;
    protected override bool TakesBack => durationTime >= 0;

    protected override void Set() => Bonus(ShareOf(ownerEntity) + Flat, buffInfo.number_of_times.AtStep(ownerEntity.entityInfo.StarSteps));
    protected override void Unset() => Bonus(0, 0);

    void Bonus(float damage, int attacks) =>
        (ownerEntity.entityInfo.buffProInfo.addNormalDamage, ownerEntity.entityInfo.buffProInfo.normalDamageCount) = (damage, attacks);
}
