using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The course of levels. This file: the campaign's chapters, which level is next, and how one begins. The others: how its
/// rounds are decided, what is paid in it, and how it ends.
/// </summary>
public sealed partial class LevelLogic
{
    public const int FirstLevel = 1101;

    /// <summary>A new player's first cats, in this order.</summary>
    public static int[] FirstCats => sundry.Get(141)?.parameter ?? [];

    public LevelLogic() => (Rounds, Waves, Clock) = (new LevelRound(this), new TrialWaves(this), new LevelClock(this));

    public LevelParam levelParam { get; } = new();
    public LevelRound Rounds { get; }
    public TrialWaves Waves { get; }
    public LevelClock Clock { get; }

    /// <summary>The chapters in the order of the campaign.</summary>
    public IReadOnlyList<ChapterInfo> GetChapterList() => chapters ??= ParseChapters();
    List<ChapterInfo>? chapters;

    public ChapterInfo? GetChapterInfo(int chapterId) => GetChapterList().FirstOrDefault(chapter => chapter.chapterId == chapterId);

    static List<ChapterInfo> ParseChapters()
    {
        List<ChapterInfo> list = [];
        foreach (var row in level.All)
        {
            var chapter = list.Find(known => known.chapterId == row.chapter.At(0));
            if (chapter == null) list.Add(chapter = new ChapterInfo(row.chapter.At(0)));
            chapter.chapterLevelIds.Add(row.id);
        }
        return list;
    }

    /// <summary>Chooses the current level: the one after the latest victory, or the campaign's last level.</summary>
    public void OnInitLevel()
    {
        if (levelParam.curLevelId < 1) levelParam.SetCurLevelId(FirstLevel);
        if (levelParam.finishLevelId > 0 && level.Get(levelParam.finishLevelId) is { } last)
            levelParam.SetCurLevelId(last.Next);
        levelParam.hightLevelId = levelParam.curLevelId;
        levelParam.curChapter = level.Get(levelParam.curLevelId)?.chapter.At(0) ?? 1;
    }

    /// <summary>Makes the level ready for its first round, or for another try.</summary>
    public void OnResetLevel()
    {
        var levels = levelParam;
        levels.Begin(GameNetLogic.NewBattleId);
        // In the campaign, monsters drop the coins of later rounds.
        Player.OnResetInLevelMoneny(levels.plan.MonstersPay ? levels.plan.CoinsOf(0) : 0);
        LevelOffsiteBuff.AddStartingCatCoins();
        Prepare(levels.plan.Hearts, lastRound: State.isJumpRound ? State.jumpRoundId - 1 : -1);
        LevelCacheManager.instance.SetLevel(levels.plan);
        if (levels.plan.HasBlessings) LevelOffsiteBuff.SetStartingPowerBookLevel();
    }

    /// <summary>Makes an interrupted level ready for the round that was in play.</summary>
    public void OnResumeLevel()
    {
        var (levels, kept) = (levelParam, LevelCacheManager.instance.Kept);
        levels.Begin(kept.battle);
        levels.reliveCount = kept.reliveCount;
        levels.CatCountLevel = Math.Max(levels.CatCountLevel, kept.catCountLevel);
        Player.OnResetInLevelMoneny(kept.totalMoney);
        Prepare(kept.liveWallCount, kept.roundIndex, kept.offered);
        (State.isRelive, State.firstShowHero) = (kept.isRelive, kept.firstShowHero);
        Manager.randomEventLogic.Restore(kept.offers);
    }

    void Prepare(int hearts, int lastRound, int offered = -1)
    {
        State.levelWallTotal = Math.Max(hearts, levelParam.plan.Hearts);
        IsWon = false;
        SetHearts(hearts);
        Rounds.OnReset(lastRound, offered);
        if (map.Get(levelParam.plan.Map) is { } board) AreaManager.instance.ChangeSceneBg(board.res);
    }

    public void SetHearts(int count)
    {
        levelParam.liveWallCount = count;
        EventName.UpdateLevelLife.Raise(count);
    }
}
