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

    /// <summary>The round that ended last.</summary>
    public int finishRoundId;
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
