using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A level of the campaign, at the difficulty that the player has chosen.</summary>
public sealed class CampaignPlan : LevelPlan
{
    const int Campaign = 3306, Level = 2023, Number = 6305, Difficulty = 2011;
    const int SomeLost = 2;

    /// <summary>The row of sundry with the level from which the player may fight on at once.</summary>
    const int GoesOn = 313;

    readonly level? row;

    /// <summary>The stars reported to the server.</summary>
    int currentStarLevel;

    public CampaignPlan(int id) : base(LevelType.level, id)
    {
        if ((row = level.Get(id)) == null) return;
        (Map, Hearts, Revivals) = (row.map, row.free_chall_times, row.revive_times);
        (Rounds, Coins, Events) = (row.Rounds, row.cat_coin, row.fight_random);
    }

    /// <summary>"1-10"</summary>
    public static string NumberOf(int levelId) =>
        level.Get(levelId)?.chapter is [var chapter, var number, ..] ? Text(Number, chapter, number) : "";

    /// <summary>"Level 1-10"</summary>
    public static string NameOf(int levelId) => Text(Level, NumberOf(levelId));

    /// <summary>"Normal", "Elite": from 1.</summary>
    public static string DifficultyName(int difficulty) => Text(Difficulty + difficulty);

    level_reward? Reward => level_reward.Get(LevelRewards.Row(Id, Levels.levelDifficulty));

    public override int HeroExperience => Reward?.cat_exp_number ?? 0;

    public override bool TellsStory => true;
    public override bool HasBlessings => true;
    public override bool MonstersPay => true;

    /// <summary>The level of the chapter's supplies, unless this level's own quartermaster has better ones.</summary>
    public override int Supplies => Events.Where(offer => offer.At(1) == Quartermaster)
        .Select(offer => fight_quartermaster.Get(offer.At(2))?.level ?? 0).Append(row?.chapter.At(0) ?? 1).Max();

    public override int AddedStars
    {
        get
        {
            if (row?.difficulty_parameter is not [var first, ..] stars) return 0;
            int at = Levels.levelDifficulty - 1;
            return at >= 0 && at < stars.Length ? stars[at] : first;
        }
    }

    public override string Title => $"{Text(Campaign)} {ShortTitle}";
    public override string LongTitle => $"{Text(Campaign)}  {NumberOf(Id)}      {DifficultyName(Levels.Difficulty)}";
    public override string ShortTitle => NameOf(Id);

    /// <summary>The stamina for a fight.</summary>
    public override LevelFare Fare => new(row?.stamina_cost.At(0) ?? 0, row?.stamina_cost.At(1) ?? 0);
    public override IEnumerable<itemInfo> Prizes => row != null && Reward is { } reward ? LevelRewards.Pass(row, reward) : [];

    public override void OnWon()
    {
        if (Id < Levels.finishLevelId) return;
        Levels.finishLevelId = Player.levelInfo.levelId = Id;
        State.isMainlevelWin = true;
    }

    public override void Report()
    {
        currentStarLevel = Levels.liveWallCount == Hearts && !State.isGameFall ? LevelRewards.MostStars : SomeLost;
        Net.SendPassLevel(Id, Levels.finishRoundId, currentStarLevel, Levels.levelDifficulty, Levels.battle);
        if (State.isGameFall) return;
        GuideManger.OpenGuide(GuideConditionType.BeforeCompleteMainLevel, 0);
        GuideManger.OpenGuide(GuideConditionType.CompleteMainLevelType, 0);
    }

    /// <summary>
    /// Opens features, and asks the server about a chapter. At normal difficulty that is the next one, after a chapter's last
    /// level; at higher difficulties it is always this one.
    /// </summary>
    public override void LookAhead()
    {
        GameLog.Log("======关卡通关======");
        Levels.RaiseStars(Id, Levels.Difficulty, currentStarLevel);
        if (Levels.Difficulty > Difficulties.Normal) Net.SendLevelChapterInfo(row?.chapter.At(0) ?? 0);
        else if (level.Get(Levels.finishLevelId) is { last_level: 1 } last && last.id < level.All[^1].id)
            Net.SendLevelChapterInfo(last.chapter.At(0) + 1);
        GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.LevelCompletion, true);
        if (GameHelp.GetTeamLevel() <= 2) GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.TeamLevel, true);
    }

    public override string Tag => $"{Levels.curChapter}_{Levels.finishRoundId}";
    public override int Next => row?.Next ?? Id;

    public override void EnterNext()
    {
        Levels.SetLevelDifficulty(Levels.HardestOpen(Next));
        // Back home, the player finds that level chosen.
        LevelChoice.LeadTo(Next);
        base.EnterNext();
    }

    public override bool FightsOn => Math.Max(Id, Levels.finishLevelId) >= sundry.Number(GoesOn);
    public override bool IsSideMode => false;
}
