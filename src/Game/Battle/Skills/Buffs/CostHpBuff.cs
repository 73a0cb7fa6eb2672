namespace Starstack.Game;

/// <summary>Costs its owner health again and again, by a part of its initiator's attributes.</summary>
public class CostHpBuff : PeriodicBuff
{
    /// <summary>Whether the intervals begin only after the first wait.</summary>
    protected virtual bool WaitsFirst => true;

    protected override void OnStart()
    {
        CountMultipleActionTime();
        if (waitimeTime == 0) Act();
    }

    internal override void OnEffect()
    {
        if (waitimeTime > 0 && CountTime() > waitimeTime)
        {
            waitimeTime = 0;
            Act();
        }
        else if ((waitimeTime == 0 || !WaitsFirst) && CountTime() >= intervalTime)
        {
            Act();
            if (counter > maxCounter) Remove();
        }
        if (CountTotalTime() >= durationTime) Remove();
    }

    protected override void OnRun() => Hurt(ownerEntity, MathUtils.round(ShareOf(initiator) + Flat), DamageType.buff);
}
