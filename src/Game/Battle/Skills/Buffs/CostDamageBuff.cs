namespace Starstack.Game;

/// <summary>Hurts its owner by a fixed amount, or by a part of himself.</summary>
public sealed class CostDamageBuff : PeriodicBuff
{
    // The flat addition counts twice, and rows are written for that
    protected override void OnRun() => Hurt(ownerEntity, (int)CountValue() + Flat, BuffNumbers.GetDamageType(buffInfo));
}
