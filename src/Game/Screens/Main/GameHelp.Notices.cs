using Starstack.Engine;

namespace Starstack.Game;

public static partial class GameHelp
{
    /// <summary>Lets notices pop up again on a new day of the player's calendar.</summary>
    public static void CheckLoginDate()
    {
        var today = DayOf(Stage.Current.Clock.UnixSeconds);
        if (PlayerPrefsUtils.GetStringPlayerPrefs(ConstConfig.LoginDateKey) == today) return;
        PlayerPrefsUtils.SetStringPlayerPrefs(ConstConfig.LoginDateKey, today, false);
        PlayerPrefsUtils.SetIntPlayerPrefs(ConstConfig.IsShowNoticeKey, 0);
        PlayerPrefsUtils.Save();
    }
}
