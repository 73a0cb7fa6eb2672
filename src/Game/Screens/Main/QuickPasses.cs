using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Levels won with all stars can be passed again without a fight.</summary>
public static class QuickPasses
{
    const int NeedsStars = 3307;

    /// <summary>Whether there is enough stamina for a level. If not, offers more.</summary>
    public static bool HasStamina(int levelId)
    {
        if (StaminaSystem.Free >= StaminaSystem.PriceOf(levelId)) return true;
        GameUIManager.Open(UIModule.EnergUI);
        return false;
    }

    /// <summary>Passes a level at the chosen difficulty, or offers what is missing. The server's answer shows what it brought.</summary>
    /// <param name="usedUp">The message if no more are allowed today.</param>
    public static void Take(int levelId, string usedUp)
    {
        int difficulty = Levels.Difficulty;
        if (Levels.sweetTimes == 0)
        {
            if (Levels.daily_buy_quick_pass_times != 0) GameUIManager.Open(UIModule.BuySweepTimePanel);
            else GameHelp.ShowTip(usedUp);
        }
        else if (Levels.StarsOf(levelId, difficulty) != LevelRewards.MostStars) GameHelp.ShowTip(NeedsStars);
        else if (HasStamina(levelId))
        {
            Levels.sweetTimes--;
            Net.SendLevelQuickPassLevel(levelId, State.currentHeroQueueId, difficulty);
        }
    }
}
