using Starstack.Engine;

namespace Starstack.Game;

public static partial class GameHelp
{
    /// <summary>On a new day of the player's calendar notices may pop up again.</summary>
    public static void CheckLoginDate()
    {
        var today = DayOf(Stage.Current.Clock.UnixSeconds);
        if (PlayerPrefsUtils.GetStringPlayerPrefs(ConstConfig.LoginDateKey) == today) return;
        PlayerPrefsUtils.SetStringPlayerPrefs(ConstConfig.LoginDateKey, today, false);
        PlayerPrefsUtils.SetIntPlayerPrefs(ConstConfig.IsShowNoticeKey, 0);
        PlayerPrefsUtils.Save();
    }
}
