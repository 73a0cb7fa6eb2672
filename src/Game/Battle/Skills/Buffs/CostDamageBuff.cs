namespace Starstack.Game;

/// <summary>Hurts its owner by a fixed amount, or by a part of one of its attributes.</summary>
public sealed class CostDamageBuff : PeriodicBuff
{
    // CountValue holds the flat addition, too: it counts twice, and rows rely on that
    protected override void OnRun() => Hurt(ownerEntity, (int)CountValue() + Flat, BuffNumbers.GetDamageType(buffInfo));
}
