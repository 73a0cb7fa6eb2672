using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What an interrupted level starts from again.</summary>
public sealed class LevelCacheInfo
{
    public LevelCacheBaseInfo levelCacheBaseInfo = new();
}

public sealed class LevelCacheBaseInfo
{
    public int catCountLevel, totalMoney, liveWallCount, reliveCount, levelDidfficulty;
    public int levelType = (int)LevelType.level, levelId = -1, roundIndex;
}

/// <summary>
/// Keeps a main level that is interrupted, so that the next start goes on with it: compressed, here and on the server.
/// </summary>
public sealed class LevelCacheManager : Singleton<LevelCacheManager>
{
    const string Nothing = "null";

    LevelCacheInfo? _levelCacheInfo;
    string currentJson = "";

    static LevelParam Levels => LevelManager.Instance.lvlLogic.levelParam;

    /// <summary>The first level can't be gone on with: its lessons belong together.</summary>
    static bool IsNewPlayer => Levels.finishLevelId == 0 && level.All is [var first, ..] && Levels.curLevelId == first.id;

    /// <summary>Looks whether a level waits to be gone on with. Another version of the game can't read what this one wrote.</summary>
    public void OnInit()
    {
        var state = GameGlobalVar.instance;
        if (IsNewPlayer || _levelCacheInfo == null || PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.version) != state.version)
        {
            _levelCacheInfo = new LevelCacheInfo();
            SaveLevel(true);
        }
        else if (_levelCacheInfo.levelCacheBaseInfo.levelId > 0) state.SetIsResumeLevel(true);
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.version, state.version, true);
    }

    public void SaveLevel(bool isClear)
    {
        bool nothing = isClear || IsNewPlayer || Levels.levelType != LevelType.level || Levels.isGameOver || _levelCacheInfo == null;
        if (nothing && currentJson == Nothing) return;
        currentJson = nothing ? Nothing : JsonCompressionUtility.CompressToBase64(_levelCacheInfo) ?? Nothing;
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.LevelCache, currentJson, true);
    }

    /// <summary>Takes the copy that the server kept; older ones aren't compressed.</summary>
    public void SetLevelCacheInfo(string json)
    {
        if (json is "" or Nothing) return;
        _levelCacheInfo = JsonCompressionUtility.IsValidBase64(json) ? JsonCompressionUtility.DecompressFromBase64<LevelCacheInfo>(json) : Json.Read<LevelCacheInfo>(json);
    }

    LevelCacheBaseInfo? Kept => _levelCacheInfo?.levelCacheBaseInfo;

    /// <summary>The record while a main level is played: no other kind is kept.</summary>
    LevelCacheBaseInfo? Playing => Levels.levelType == LevelType.level ? Kept : null;

    void Change(LevelCacheBaseInfo? record, Action<LevelCacheBaseInfo> change)
    {
        if (record == null) return;
        change(record);
        SaveLevel(false);
    }

    public void SetLevel(LevelType lvlType, int levelId) => Change(lvlType == LevelType.level ? Kept : null, record => (record.levelType, record.levelId) = ((int)lvlType, levelId));
    public void SetTotalMoney(int value) => Change(Playing, record => record.totalMoney = value);
    public void SetCatCountLevel(int value) => Change(Playing, record => record.catCountLevel = value);
    public void SetReliveWallCount(int value) => Change(Playing, record => record.liveWallCount = value);
    public void SetLevelDifficulty(int value) => Change(Playing, record => record.levelDidfficulty = value);

    /// <summary>Keeps the round before: the one in play begins anew.</summary>
    public void SetRoundIndex(int value) => Change(Playing, record => record.roundIndex = value - 1);

    public int GetLevelId() => Kept?.levelId ?? -1;
    public int GetRoundIndex() => Kept?.roundIndex ?? -1;
    public int GetLevelDidfficulty() => Kept?.levelDidfficulty ?? -1;
    public int GetLevelDifficulty() => Playing?.levelDidfficulty ?? 0;
    public int GetReliveWallCount() => Kept?.liveWallCount ?? 0;
    public int GetCatCountLevel() => Kept?.catCountLevel ?? 0;
    public int GetTotalMoney() => Playing?.totalMoney ?? 0;

    public void OnDestroy() => _levelCacheInfo = null;

    public override void Dispose() { }
}
