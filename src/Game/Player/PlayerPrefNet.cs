using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The server's store of texts, where the player's small caches survive a new installation. Saving them locally also
/// sends them there; signing in brings them back.
/// </summary>
public static class PlayerPrefNet
{
    public const string LevelCache = KeptTexts.LevelCache, version = "version", HeroisClick = "heroisClick", LevelData = "levelData",
        UserData = "userData", HeroIconNewData = "heroIconNewData";

    /// <summary>Sends a text to the server, but only if a player is signed in: otherwise the next player would get it.</summary>
    public static void SetPlayerPrefSet(string key, string value)
    {
        if (Player.roleId != 0) Net.SendPlayerPrefsSet(key, value);
    }

    /// <summary>Asks for a single text, which is empty when there is none.</summary>
    public static void GetPlayerPref(string key, Action<string> received) => Net.SendPlayerPrefsGet(key, received);

    /// <summary>Deletes the local copies when another player has signed in.</summary>
    public static void ForgetCaches()
    {
        foreach (var key in new[] { LevelCache, version, HeroisClick, LevelData, UserData, HeroIconNewData })
            PlayerPrefsUtils.DeleteKey(key);
        LevelCacheManager.instance.OnDestroy();
        PlayerPrefsDataManger.Instance.Forget();
    }

    /// <summary>Hands the player's texts to the managers that own them.</summary>
    public static void Restore(List<sskv> texts)
    {
        bool knowsHeroes = false;
        foreach (var text in texts)
            try
            {
                // The local copy of a level played here may be newer.
                if (text.key != LevelCache) PlayerPrefsUtils.SetStringPlayerPrefs(text.key, text.value, false);
                Restore(text.key, text.value);
                knowsHeroes |= text.key == HeroisClick;
            }
            catch (Exception error)
            {
                // One bad text must not cost the others.
                LogHelp.LogWarningCom($"===返回上传服务端的缓存信息===error {text.key}: {error.Message}");
            }
        if (!knowsHeroes) Player.NonDataHeroClick();
        PlayerPrefsDataManger.Instance.OnRestored();
        GameHelp.CheckPlayerLoginDate();
    }

    static void Restore(string key, string value)
    {
        switch (key)
        {
            case LevelCache: LevelCacheManager.instance.SetLevelCacheInfo(value); break;
            case LevelData: PlayerPrefsDataManger.Instance.SetLevelPlayerPrefsData(value); break;
            case UserData: PlayerPrefsDataManger.Instance.SetUserPlayerPrefsData(value); break;
            case HeroIconNewData: Player.ChangeHeroIcon(value); break;
            case HeroisClick: Player.HeroClick(value); break;
        }
    }
}
