using System.Text.Json;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Saves a level of the campaign, so that it can be resumed after an interruption. Code that changes something calls
/// <see cref="SaveLevel"/>. The level goes to the disk at the end of that frame, and to the server a moment later.
/// </summary>
public sealed class LevelCacheManager : Singleton<LevelCacheManager>
{
    const string Nothing = KeptTexts.Nothing;

    /// <summary>Seconds for which changes are collected before they are sent.</summary>
    const float Joined = 1;

    /// <summary>The level as last saved.</summary>
    LevelCacheInfo? _levelCacheInfo;

    /// <summary>Whether the level is in play. Setting it up, and clearing the board on the way out, don't count as changes.</summary>
    bool isPlaying;

    /// <summary>The level as the server has it.</summary>
    string sent = "";

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;

    /// <summary>Whether this is a new player's first level. It can't be resumed: its lessons belong together.</summary>
    static bool IsNewPlayer => Levels.finishLevelId == 0 && level.All is [var first, ..] && Levels.curLevelId == first.id;

    public override void Init()
    {
        foreach (var change in (GameEvent[])[EventName.lvlPropertyChange, EventName.UpdateLevelLife, EventName.call2StarsUpdate])
            change.Hear(SaveLevel);
    }

    /// <summary>
    /// Checks whether there is a level to resume: one that a lost connection has interrupted, or one from an earlier run. What
    /// another version of the game has saved is dropped.
    /// </summary>
    public void OnInit()
    {
        Leave();
        if (!IsNewPlayer && PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.version) == State.version && IsValid(Kept))
            State.SetIsResumeLevel(true);
        else OnDestroy();
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.version, State.version, true);
    }

    static bool IsValid(LevelCacheBaseInfo kept) => kept.roundIndex >= -1 && kept.roundIndex < level.Get(kept.levelId)?.Rounds.Length;

    /// <summary>
    /// Begins to save a new try at a level. Only the campaign's are saved: a saved level doesn't say its kind.
    /// </summary>
    public void SetLevel(LevelPlan plan)
    {
        if (plan is not CampaignPlan) return;
        isPlaying = !IsNewPlayer;
        _levelCacheInfo = new LevelCacheInfo
        {
            levelCacheBaseInfo =
            {
                levelId = plan.Id, levelDidfficulty = Levels.levelDifficulty, changes = GameHelp.GetCurrentTimeStamp() * 1000L,
            },
        };
        SaveLevel();
    }

    /// <summary>The saved level's round, hearts, coins and the like.</summary>
    public LevelCacheBaseInfo Kept => _levelCacheInfo?.levelCacheBaseInfo ?? new();

    /// <summary>The saved level, for putting back its board. Null once that is done: then the level is in play.</summary>
    public LevelCacheInfo? Resume()
    {
        if (isPlaying) return null;
        isPlaying = true;
        return _levelCacheInfo;
    }

    /// <summary>Leaves the level as it is, so that it can be resumed.</summary>
    public void Leave()
    {
        if (isPlaying) _levelCacheInfo = Take();
        isPlaying = false;
    }

    /// <summary>Forgets a level that is over: there is nothing to resume.</summary>
    public void OnDestroy()
    {
        (_levelCacheInfo, isPlaying) = (null, false);
        Write();
    }

    /// <summary>Saves the level after a change.</summary>
    public void SaveLevel()
    {
        if (isPlaying) Write();
    }

    void Write()
    {
        Stage.Current.Preferences.SetSoon(PlayerPrefNet.LevelCache, Pack);
        GameTimerManager.instance.DoTimer(Joined, Send);
    }

    string Pack()
    {
        if (isPlaying) _levelCacheInfo = Take();
        return _levelCacheInfo == null ? Nothing : JsonCompressionUtility.CompressToBase64(_levelCacheInfo)
            ?? PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache);
    }

    void Send(float _)
    {
        var kept = PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache);
        if (kept == "" || kept == sent) return;
        PlayerPrefNet.SetPlayerPrefSet(PlayerPrefNet.LevelCache, sent = kept);
    }

    /// <summary>The level as it is now.</summary>
    LevelCacheInfo Take()
    {
        var taken = new LevelCacheInfo
        {
            levelCacheBaseInfo = new()
            {
                levelId = Kept.levelId, levelDidfficulty = Kept.levelDidfficulty, roundIndex = Logic.Rounds.LastFinished,
                offered = Logic.Rounds.Offered, offers = [.. LevelManager.Instance.randomEventLogic.GetWaiting()],
                isRelive = State.isRelive, firstShowHero = State.firstShowHero,
                totalMoney = Player.levelInfo.inLevelCatMoney, catCountLevel = Levels.CatCountLevel,
                liveWallCount = Levels.liveWallCount, reliveCount = Levels.reliveCount,
                twoStarCalls = GameCatManager.instance.Get2StarNum(),
                lineUp = Levels.lineUp, battle = Levels.battle, changes = Kept.changes + 1,
            },
        };
        taken.SaveBoard();
        return taken;
    }

    /// <summary>
    /// Takes the server's copy, unless ours is newer. If only the server has one, the level may have ended in an earlier run
    /// without its report arriving: then it resumes at its end, and is recorded. A level that has ended in this run is forgotten:
    /// its report is sent in any case.
    /// </summary>
    public void SetLevelCacheInfo(string json)
    {
        sent = json;
        var (here, there) = (_levelCacheInfo ?? Read(PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache)), Read(json));
        if (Levels.isGameOver && there?.levelCacheBaseInfo.battle == Levels.battle) OnDestroy();
        else if (here != null && there != null && here.levelCacheBaseInfo.IsLaterThan(there.levelCacheBaseInfo)) _levelCacheInfo = here;
        else
        {
            (_levelCacheInfo, isPlaying) = (there, false);
            PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.LevelCache, json, false);
        }
    }

    /// <summary>Reads a saved level; older copies aren't compressed. Null if it can't be read.</summary>
    static LevelCacheInfo? Read(string text)
    {
        if (text is "" or Nothing) return null;
        if (JsonCompressionUtility.IsValidBase64(text)) return JsonCompressionUtility.DecompressFromBase64<LevelCacheInfo>(text);
        try
        {
            return Json.Read<LevelCacheInfo>(text);
        }
        catch (JsonException error)
        {
            LogHelp.LogWarningCom($"====SetLevelCacheInfo===DeserializeObject失败 {error.Message}");
            return null;
        }
    }

    public override void Dispose() { }
}
