using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chapter of the campaign with its levels in order.</summary>
public sealed class ChapterInfo(int id)
{
    public int chapterId => id;
    public readonly List<int> chapterLevelIds = [];
    public int chapterCount => chapterLevelIds.Count;

    /// <summary>In the language of the moment.</summary>
    public string name => LangageContent.GetLangage(level_chapter.Get(id)?.name_langId ?? 0);
}

/// <summary>What happens before a round.</summary>
/// <param name="eventId">Which offer: 1 to 4.</param>
/// <param name="paramValue">The row of what is offered.</param>
public sealed record levelRandomEvent(int roundIndex, int eventId, int paramValue);

/// <summary>The level in play, and how far the player has come in the campaign.</summary>
public sealed class LevelParam
{
    // The campaign, as the server tells it
    public int finishLevelId, hightLevelId, curChapter = 1;
    public List<int> treasureBoxList = [];
    public readonly Dictionary<string, LevelObjInfo> levelInfoData = [];

    /// <summary>Stars of levels that are open; 0 for those not won.</summary>
    public readonly Dictionary<string, int> unchallengedLevel = [];

    /// <summary>Quick passes left today, and those that can still be bought.</summary>
    public int sweetTimes, daily_buy_quick_pass_times;

    // The level in play
    public LevelType levelType = LevelType.level;
    public int curLevelId { get; private set; }
    public int levelDifficulty { get; private set; }
    public bool isGameOver { get; private set; }

    /// <summary>Rounds that are behind the player, and how many there are.</summary>
    public int finishRoundId, curTotalRound;

    /// <summary>The round in play is decided.</summary>
    public bool isRoundEnd;

    /// <summary>The living on both sides.</summary>
    public int liveCatTotal, liveMonsterTotal;

    /// <summary>Hearts, and how often the player can be revived.</summary>
    public int liveWallCount, reliveCount = 1;

    /// <summary>The line-up, and the row that says how many cats may fight.</summary>
    public readonly List<int> catList = [];
    public int CatCountLevel = 1;

    /// <summary>Cats called so far.</summary>
    public int callCatTime;

    /// <summary>Coins that each round brings, and what happens between rounds, by the round's number from 0.</summary>
    public readonly Dictionary<int, int> levelCions = [];
    public readonly Dictionary<int, levelRandomEvent> levelRandomEvents = [];

    /// <summary>Coins that the round's monsters drop.</summary>
    public int dropMoney;

    /// <summary>Figures of the monsters that have fallen in this level.</summary>
    public readonly List<int> currentLevelKillEntitys = [];

    /// <summary>When the level was entered, in seconds since the program's start.</summary>
    public double startTime;

    /// <summary>What a result screen goes on with.</summary>
    public LevelStatus curLevelStatus;

    public List<itemInfo> levelRewards = [], firstPassLevelRewards = [];

    /// <summary>Under this name a level and a difficulty are kept.</summary>
    public static string Key(int levelId, int difficulty) => $"{levelId}{difficulty}";

    public void SetCurLevelId(int levelId) => curLevelId = levelId;

    /// <summary>Chooses a difficulty. An interrupted level keeps its own.</summary>
    public void SetLevelDifficulty(int value)
    {
        int kept = LevelCacheManager.instance.GetLevelDidfficulty();
        levelDifficulty = GameGlobalVar.instance.isResumeLevel && kept > 0 ? kept : value;
    }

    public void SetGameOver(bool isOver)
    {
        isGameOver = isOver;
        GameLog.Log($"====SetGameOver:{isOver}");
    }

    public void SaveLevelInfo(LevelObjInfo info) => levelInfoData[Key(info.level_id, info.difficulty)] = info;

    public void SaveTreasureBoxList(int boxId)
    {
        if (!treasureBoxList.Contains(boxId)) treasureBoxList.Add(boxId);
    }

    public void ClearLevelData()
    {
        treasureBoxList.Clear();
        unchallengedLevel.Clear();
        levelInfoData.Clear();
        // What was asked for is gone, so it has to be asked for again.
        GameGlobalVar.instance.GetChapterInfoIdList.Clear();
        levelDifficulty = 1;
    }

    public void Reset() => curChapter = curLevelId = hightLevelId = finishLevelId = 0;
}
