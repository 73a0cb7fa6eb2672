namespace Starstack.Game;

/// <summary>A buff that acts when it starts and after each interval. If its row names no intervals, it acts once more at its end.</summary>
public abstract class PeriodicBuff : BuffBase
{
    /// <summary>Counts calls of <see cref="Act"/>, from 1 if its row names intervals. Above <c>maxCounter</c> the buff ends.</summary>
    protected int counter, maxCounter = 1;

    /// <summary>Seconds between its actions, and seconds to wait once after its start.</summary>
    protected float intervalTime, waitimeTime;

    protected abstract void OnRun();

    protected override void OnStart()
    {
        CountMultipleActionTime();
        OnRun();
    }

    protected void CountMultipleActionTime()
    {
        intervalTime = durationTime;
        if (buffInfo.segmented_damage is not [var times, var between, var before]) return;
        (maxCounter, intervalTime, waitimeTime) = (times, between * ConstConfig.oneThousandth, before * ConstConfig.oneThousandth);
        counter++;
    }

    internal override void OnEffect()
    {
        bool isLast = CountTotalTime() >= durationTime;
        if (waitimeTime > 0)
        {
            if (CountTime() > waitimeTime)
            {
                Act();
                waitimeTime = 0;
            }
        }
        else if (CountTime() > intervalTime || counter == 0 && isLast)
        {
            Act();
            isLast |= counter > maxCounter;
        }
        if (isLast) Remove();
    }

    protected void Act()
    {
        RestartTime();
        counter++;
        OnRun();
    }
}
