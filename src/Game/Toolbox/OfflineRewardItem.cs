namespace Starstack.Game;

/// <summary>An item that comes by the cycle. Only whole cycles pay; the time that is left over counts towards the next.</summary>
public sealed class OfflineRewardItem
{
    public int itemID, intervalSec, rewardPerCycle;

    /// <summary>Seconds of the cycle that has begun.</summary>
    float _progressSec;

    /// <summary>What the time last counted has brought, until it is taken.</summary>
    public int totalRewardPerCycle { get; private set; }

    public void CalculateRewardCycles(float elapsedSec)
    {
        _progressSec += elapsedSec;
        totalRewardPerCycle = rewardPerCycle * (int)(_progressSec / intervalSec);
        _progressSec %= intervalSec;
    }

    public bool isCanReciveReward() => totalRewardPerCycle != 0;
    public void isReciveReward() => totalRewardPerCycle = 0;
}
