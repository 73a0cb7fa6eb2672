namespace Starstack.Game;

/// <summary>An item earned in cycles. Only whole cycles pay; the time left over counts towards the next.</summary>
public sealed class OfflineRewardItem
{
    public int itemID, intervalSec, rewardPerCycle;

    /// <summary>Seconds into the current cycle.</summary>
    float _progressSec;

    /// <summary>What the last calculation earned; 0 once it is taken.</summary>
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
