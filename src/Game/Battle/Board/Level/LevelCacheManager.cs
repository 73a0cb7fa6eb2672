using System.Text.Json;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Keeps a level of the campaign for the case that it is interrupted, so that the next start goes on with it. Whoever changes
/// something tells it here. Once a frame that is on disk; the server hears of it a moment later, for the player's other devices.
/// </summary>
public sealed class LevelCacheManager : Singleton<LevelCacheManager>
{
    const string Nothing = "null";

    /// <summary>Seconds in which changes come together before they are sent.</summary>
    const float Joined = 1;

    /// <summary>The level in play, or the one that was interrupted.</summary>
    LevelCacheInfo? _levelCacheInfo;

    /// <summary>The level is being played. Whoever leaves it clears the board, and that is no change of the level.</summary>
    bool isPlaying;

    /// <summary>What the server has.</summary>
    string sent = "";

    static LevelParam Levels => LevelManager.Instance.lvlLogic.levelParam;

    /// <summary>The first level can't be gone on with: its lessons belong together.</summary>
    static bool IsNewPlayer => Levels.finishLevelId == 0 && level.All is [var first, ..] && Levels.curLevelId == first.id;

    // The beginning and the end

    /// <summary>Looks whether a level waits to be gone on with. Another version of the game can't read what this one wrote.</summary>
    public void OnInit()
    {
        var state = GameGlobalVar.instance;
        if (!IsNewPlayer && PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.version) == state.version && IsSound(_levelCacheInfo)) state.SetIsResumeLevel(true);
        else SaveLevel(isClear: true);
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.version, state.version, true);
    }

    static bool IsSound(LevelCacheInfo? kept) => kept?.levelCacheBaseInfo is { roundIndex: >= -1 } level && level.roundIndex < Tables.level.Get(level.levelId)?.Rounds.Length;

    /// <summary>A try at a level begins. Only those of the campaign are kept.</summary>
    public void SetLevel(LevelType lvlType, int levelId)
    {
        isPlaying = lvlType == LevelType.level && !IsNewPlayer;
        _levelCacheInfo = isPlaying ? new LevelCacheInfo { levelCacheBaseInfo = { levelId = levelId, changes = GameHelp.GetCurrentTimeStamp() * 1000L } } : null;
    }

    /// <summary>The interrupted level goes on. Tells what it has on the board, which is entered anew as it comes back; nothing when it is back already.</summary>
    public LevelCacheInfo? Resume()
    {
        if (isPlaying || _levelCacheInfo is not { } kept) return null;
        _levelCacheInfo = new LevelCacheInfo { levelCacheBaseInfo = kept.levelCacheBaseInfo };
        isPlaying = true;
        return kept;
    }

    /// <summary>The player leaves the level as it is: it can be gone on with.</summary>
    public void Leave() => isPlaying = false;

    /// <summary>Keeps the level, or forgets it: it is over.</summary>
    public void SaveLevel(bool isClear)
    {
        if (isClear) OnDestroy();
        Stage.Current.Preferences.SetSoon(PlayerPrefNet.LevelCache, Pack);
        GameTimerManager.instance.DoTimer(Joined, Send);
    }

    public void OnDestroy() => (_levelCacheInfo, isPlaying) = (null, false);

    string Pack() => _levelCacheInfo == null ? Nothing : JsonCompressionUtility.CompressToBase64(_levelCacheInfo) ?? PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache);

    void Send(float _)
    {
        var kept = PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache);
        if (kept == "" || kept == sent) return;
        PlayerPrefNet.SetPlayerPrefSet(PlayerPrefNet.LevelCache, sent = kept);
    }

    /// <summary>
    /// The server's copy has come. Ours may be the later one. But when it holds a level that is over here, it may never have heard how
    /// it ended: then the level goes on at its end, and is booked.
    /// </summary>
    public void SetLevelCacheInfo(string json)
    {
        sent = json;
        var (here, there) = (_levelCacheInfo ?? Read(PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache)), Read(json));
        if (here != null && there != null && here.levelCacheBaseInfo.IsLaterThan(there.levelCacheBaseInfo)) _levelCacheInfo = here;
        else
        {
            (_levelCacheInfo, isPlaying) = (there, false);
            PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.LevelCache, json, false);
        }
    }

    /// <summary>Older copies aren't compressed. One that can't be read is none.</summary>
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

    // What is kept

    void Change(Action<LevelCacheInfo> change)
    {
        if (!isPlaying || _levelCacheInfo is not { } kept) return;
        change(kept);
        kept.levelCacheBaseInfo.changes++;
        SaveLevel(false);
    }

    void ChangeBase(Action<LevelCacheBaseInfo> change) => Change(kept => change(kept.levelCacheBaseInfo));

    public void SetBattle(string name) => ChangeBase(level => level.battle = name);
    public void SetTotalMoney(int value) => ChangeBase(level => level.totalMoney = value);
    public void SetCatCountLevel(int value) => ChangeBase(level => level.catCountLevel = value);
    public void SetReliveWallCount(int value) => ChangeBase(level => level.liveWallCount = value);
    public void SetReliveCount(int value) => ChangeBase(level => level.reliveCount = value);
    public void SetLevelDifficulty(int value) => ChangeBase(level => level.levelDidfficulty = value);
    public void SetTwoStarCalls(int value) => ChangeBase(level => level.twoStarCalls = value);

    /// <summary>Keeps the round before: the one in play begins anew.</summary>
    public void SetRoundIndex(int value) => ChangeBase(level => level.roundIndex = value - 1);

    /// <summary>A cat has come, or something about it is new.</summary>
    public void AddCacheCat(int entityId, int characterResId, int starLv, int landId, CombineAreaType areaType, List<EquipPosInfo> equipInfo) => Change(kept =>
    {
        var cat = new LevelCacheCatInfo { characterResId = characterResId, starLv = starLv, areaType = (int)areaType, equipPosList = equipInfo };
        cat.SetLand(landId);
        kept.levelCacheCatInfoDic[entityId] = cat;
    });

    public void RemoveCacheCat(int entityId) => Change(kept => kept.levelCacheCatInfoDic.Remove(entityId));

    public void SetWaitingCats(IEnumerable<(int CatId, int StarLv)> cats) =>
        Change(kept => kept.levelNotInitCatList = [.. cats.Select(cat => new LevelCacheCatInfo { characterResId = cat.CatId, starLv = cat.StarLv })]);

    /// <summary>The gear on the shelf has changed.</summary>
    /// <param name="waiting">Rows of what finds no place there.</param>
    public void SetEquips(IEnumerable<EquipInfo> pieces, IEnumerable<int> waiting) => Change(kept =>
    {
        kept.levelCacheEquipInfoDic = pieces.ToDictionary(piece => piece.landId, piece =>
        {
            var lying = new levelCacheEquipInfo { itemId = piece.itemInfo.id, skillIds = [.. piece.equipSkillIds] };
            lying.SetLand(piece.landId);
            return lying;
        });
        kept.levelNotInitEquipList = [.. waiting];
    });

    /// <summary>What the interrupted level began anew with.</summary>
    public LevelCacheBaseInfo Kept => _levelCacheInfo?.levelCacheBaseInfo ?? new();

    public int GetLevelId() => Kept.levelId;
    public int GetLevelDidfficulty() => _levelCacheInfo == null ? -1 : Kept.levelDidfficulty;

    public override void Dispose() { }
}
