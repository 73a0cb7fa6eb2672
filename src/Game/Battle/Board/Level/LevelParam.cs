using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The level in play, and how far the player has come in the campaign.</summary>
public sealed class LevelParam
{
    // The campaign, as the server tells it
    public int finishLevelId, hightLevelId, curChapter = 1;
    public List<int> treasureBoxList = [];
    public readonly Dictionary<string, LevelObjInfo> levelInfoData = [];

    /// <summary>Stars: 0 for harder difficulties that are open but not won. Those won before the last sign-in are missing.</summary>
    public readonly Dictionary<string, int> unchallengedLevel = [];

    /// <summary>Quick passes left today, and those that can still be bought.</summary>
    public int sweetTimes, daily_buy_quick_pass_times;

    // The level in play
    public string battle { get; private set; } = "";
    public int curLevelId { get; private set; }
    public int levelDifficulty { get; private set; }

    /// <summary>The chosen difficulty, or the first if none was chosen.</summary>
    public int Difficulty => Math.Max(Difficulties.Normal, levelDifficulty);

    public bool isGameOver { get; private set; }

    /// <summary>What it consists of, its kind, and its number of rounds.</summary>
    public LevelPlan plan { get; private set; } = new CampaignPlan(0);
    public LevelType levelType => plan.Kind;
    public int curTotalRound => plan.Rounds.Length;

    /// <summary>Rounds the player has finished.</summary>
    public int finishRoundId;

    /// <summary>Whether no fight is open: none has begun, or the last one is decided.</summary>
    public bool isRoundEnd;

    /// <summary>Units alive on each side.</summary>
    public int liveCatTotal, liveMonsterTotal;

    /// <summary>Hearts, and how often the player can be revived.</summary>
    public int liveWallCount, reliveCount = 1;

    /// <summary>
    /// Who fights, and the number of their line-up. Its heroes gain the experience, even if the player has switched to another
    /// since.
    /// </summary>
    public readonly List<int> catList = [];
    public int lineUp = 1;

    /// <summary>The row that says how many cats may fight.</summary>
    public int CatCountLevel = 1;

    /// <summary>How many of <see cref="LevelLogic.FirstCats"/> have come in the first level.</summary>
    public int callCatTime;

    /// <summary>Coins that the round's monsters drop.</summary>
    public int dropMoney;

    /// <summary>The model of each monster that has fallen in this fight.</summary>
    public readonly List<int> currentLevelKillEntitys = [];

    /// <summary>When the try began, in seconds since the program's start.</summary>
    public double startTime;

    /// <summary>Sent with <see cref="EventName.OnReadyLevel"/>; in the game always the current level.</summary>
    public LevelStatus curLevelStatus;

    /// <summary>Chapters whose levels the server was asked for.</summary>
    public readonly List<int> GetChapterInfoIdList = [];

    public List<itemInfo> levelRewards = [], firstPassLevelRewards = [];

    /// <summary>The key for a level and a difficulty.</summary>
    public static string Key(int levelId, int difficulty) => $"{levelId}{difficulty}";

    public void SetCurLevelId(int levelId) => curLevelId = levelId;

    /// <summary>Sets what is played.</summary>
    public void Choose(LevelPlan what) => plan = what;

    /// <summary>Begins a try at the level, with nothing left of the one before.</summary>
    /// <param name="name">Lets the server recognize the try if it is reported twice.</param>
    public void Begin(string name)
    {
        battle = name;
        reliveCount = plan.Revivals;
        CatCountLevel = 1;
        callCatTime = dropMoney = finishRoundId = 0;
        isRoundEnd = true;
        currentLevelKillEntitys.Clear();
    }

    /// <summary>Chooses a difficulty. An interrupted level keeps its own.</summary>
    public void SetLevelDifficulty(int value)
    {
        int kept = LevelCacheManager.instance.Kept.levelDidfficulty;
        levelDifficulty = State.isResumeLevel && kept > 0 ? kept : value;
    }

    /// <summary>The best result in a level.</summary>
    public int StarsOf(int levelId, int difficulty) => levelInfoData.GetValueOrDefault(Key(levelId, difficulty))?.star ?? 0;

    /// <summary>Whether a difficulty of a level is open, which takes a star on the one before.</summary>
    public bool IsOpen(int levelId, int difficulty) => difficulty == Difficulties.Normal || StarsOf(levelId, difficulty - 1) >= 1;

    /// <summary>The chosen difficulty, or the hardest below it that is open in a level.</summary>
    public int HardestOpen(int levelId) =>
        Enumerable.Range(Difficulties.Normal, Difficulty).Last(difficulty => IsOpen(levelId, difficulty));

    public void SetGameOver(bool isOver)
    {
        isGameOver = isOver;
        GameLog.Log($"====SetGameOver:{isOver}");
    }

    public void SaveLevelInfo(LevelObjInfo info) => levelInfoData[Key(info.level_id, info.difficulty)] = info;

    /// <summary>Notes the stars of a won level; the best count stays. The first win opens the next difficulty.</summary>
    public void RaiseStars(int levelId, int difficulty, int stars)
    {
        var key = Key(levelId, difficulty);
        if (!levelInfoData.TryGetValue(key, out var known)) return;
        known.star = Math.Max(known.star, stars);
        unchallengedLevel[key] = Math.Max(unchallengedLevel.GetValueOrDefault(key), stars);
        int harder = difficulty + 1;
        if (harder <= Difficulties.Master && StarsOf(levelId, harder) == 0) unchallengedLevel.TryAdd(Key(levelId, harder), 0);
    }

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
        GetChapterInfoIdList.Clear();
        levelDifficulty = 1;
    }

    public void Reset() => curChapter = curLevelId = hightLevelId = finishLevelId = finishRoundId = 0;
}
