namespace Starstack.Game;

/// <summary>What belongs to the level in play.</summary>
public sealed class PlayerLevelInfo
{
    /// <summary>Coins to spend inside the level, and what the next cat costs.</summary>
    public int inLevelCatMoney, callCostCatMoney;

    /// <summary>The last new campaign level won. The one in play is <see cref="LevelParam.curLevelId"/>.</summary>
    public int levelId;

    public void SetInLevelCatMoney(int value)
    {
        inLevelCatMoney = value;
        GameLog.Log($"========inLevelCatMoney:{value}");
    }
}
