using Starstack.Tables;
using Route = Starstack.Tables.Protocol.level;

namespace Starstack.Server;

/// <summary>The levels of the campaign. The game runs the fights itself and reports the results.</summary>
sealed class Campaign : Feature
{
    /// <summary>The last level passed; 0 at first.</summary>
    public int highest;

    /// <summary>Stars by level and difficulty, see <see cref="LevelRewards.Row"/>.</summary>
    public Dictionary<int, int> stars = [];
    public List<int> chests = [];
    public int quickPasses, quickPassPurchases;

    protected override void NewDay()
    {
        quickPasses = Math.Max(quickPasses, Allowances.QuickPasses);
        quickPassPurchases = Allowances.QuickPassPurchases;
    }

    /// <summary>Pushes only the quick passes: <see cref="Info"/> would move the game on to the next level, even during a fight.</summary>
    public override void PushState() =>
        Push(Route.proto_level_update_level_sweep_info,
            new MainLevelSweetTimes { left_quick_pass_times = quickPasses, daily_buy_quick_pass_times = quickPassPurchases });

    [Handles(Route.proto_mod, Route.proto_levelInfo)]
    public NetLevelInfo Info() => new()
    {
        pass_highest_level_id = highest,
        collect_chapter_box_id_list = chests,
        level_obj_list = [.. Records(Tables.All<level>())],
        left_quick_pass_times = quickPasses,
        daily_buy_quick_pass_times = quickPassPurchases,
        unchallenge_level_list =
        [
            .. from level in Tables.All<level>()
               from difficulty in (int[])[Difficulties.Elite, Difficulties.Master]
               where Stars(level.id, difficulty) == 0 && IsOpen(level, difficulty)
               select new iikv(difficulty, level.id),
        ],
    };

    [Handles(Route.proto_mod, Route.proto_level_get_chapter_info)]
    ChapterLevelInfo Chapter(SendChapterInfo ask) => new()
    {
        collect_chapter_box_id_list = chests,
        level_obj_list = [.. Records(Tables.All<level>().Where(level => level.chapter[0] == ask.chapter_id))],
    };

    /// <summary>
    /// Records a fight. Defeats are reported, too. They cost nothing and bring nothing, but clear the saved fight: if it were resumed
    /// and won, the server would take the victory for a second report of the defeat.
    /// </summary>
    [Handles(Route.proto_mod, Route.proto_level_pass)]
    RecruitDrawItemInfo Pass(passLevel ask) => Player.Get<BattleReports>().Once(ask, () => ApplyResult(ask));

    RecruitDrawItemInfo ApplyResult(passLevel ask)
    {
        var level = Tables.Get<level>(ask.level_id).OrUnknown();
        int difficulty = Difficulty(ask.difficulty);
        Refuse.Unless(IsOpen(level, difficulty), Refusal.Locked);
        if (ask.round < level.round_number)
        {
            Player.Get<Notes>().Clear(KeptTexts.LevelCache);
            return new();
        }
        Player.Pay([new(level.stamina_cost[0], level.stamina_cost[1])], SourceType.LevelPass);
        return Win(level, difficulty, Math.Clamp(ask.star, 1, LevelRewards.MostStars), ask.hero_queue_id);
    }

    [Handles(Route.proto_mod, Route.proto_level_treasure_box)]
    void OpenChest(ChapterTreasureBox ask)
    {
        var chest = Tables.Get<level_chapter_box>(ask.box_id).OrUnknown();
        TakeOnce(chests, chest.id, Stars(chest.level_id, chest.difficulty_level) > 0, chest.reward, SourceType.ChapterChestAcquired);
    }

    [Handles(Route.proto_mod, Route.proto_level_quick_pass_level)]
    MainLevelSweetItem QuickPass(levelQuickPassLevel ask)
    {
        var level = Tables.Get<level>(ask.level_id).OrUnknown();
        int difficulty = Difficulty(ask.difficulty);
        Refuse.Unless(Stars(level.id, difficulty) == LevelRewards.MostStars, Refusal.Locked);
        Refuse.Unless(quickPasses > 0, Refusal.UsedUp);
        Player.Pay([new(level.stamina_cost[0], level.stamina_cost[1])], SourceType.QuickPass);
        quickPasses--;
        var reward = Win(level, difficulty, LevelRewards.MostStars, ask.hero_queue_id).item_list;
        PushQuickPasses();
        return new() { item_list = reward };
    }

    [Handles(Route.proto_mod, Route.proto_level_buy_quick_pass_times)]
    void BuyQuickPass()
    {
        Refuse.Unless(quickPassPurchases > 0, Refusal.UsedUp);
        Player.Pay([LevelRewards.QuickPassPrice(Tables)], SourceType.QuickPass);
        quickPassPurchases--;
        quickPasses++;
        PushQuickPasses();
    }

    /// <summary>Records a won level with all that it brings.</summary>
    public RecruitDrawItemInfo Win(level level, int difficulty, int earned, int queue)
    {
        var reward = Tables.Get<level_reward>(LevelRewards.Row(level.id, difficulty)).OrUnknown();
        bool first = Stars(level.id, difficulty) == 0;
        stars[LevelRewards.Row(level.id, difficulty)] = Math.Max(earned, Stars(level.id, difficulty));
        highest = Math.Max(highest, level.id);

        var result = new RecruitDrawItemInfo { item_list = LevelRewards.Pass(level, reward) };
        if (first) result.first_pass_item_list = Goods.Merged(Goods.Of(reward.first_reward));
        Player.Give(result.item_list, SourceType.LevelPass);
        Player.Give(result.first_pass_item_list, SourceType.LevelFirstPass);
        Player.Get<Heroes>().Learn(queue, reward.cat_exp_number);

        var tasks = Player.Get<Tasks>();
        tasks.Count(TaskEvent.LevelsWon);
        tasks.Reach(TaskEvent.LevelPassed, 1, level.id);
        if (difficulty == Difficulties.Elite) tasks.Reach(TaskEvent.EliteLevelPassed, 1, level.id);
        return result;
    }

    /// <summary>
    /// Whether a level can be played: up to the next one of the campaign, and on a harder difficulty once the easier one is won.
    /// </summary>
    bool IsOpen(level level, int difficulty) => difficulty == Difficulties.Normal
        ? level.id <= highest || level.pre_level == highest
        : Stars(level.id, difficulty - 1) > 0 && Player.Get<Functions>().IsOpen(Openings.EliteLevels);

    int Stars(int level, int difficulty) => stars.GetValueOrDefault(LevelRewards.Row(level, difficulty));

    /// <summary>Lists the stars of levels, including those without any: the game only records what it has an entry for.</summary>
    IEnumerable<LevelObjInfo> Records(IEnumerable<level> levels) =>
        from level in levels
        from difficulty in Enumerable.Range(Difficulties.Normal, Difficulties.Master)
        select new LevelObjInfo { level_id = level.id, difficulty = difficulty, star = Stars(level.id, difficulty) };

    static int Difficulty(int asked)
    {
        Refuse.Unless(asked is >= 0 and <= Difficulties.Master, Refusal.NotPossible);
        return Math.Max(1, asked);
    }

    void PushQuickPasses() =>
        Push(Route.proto_level_update_level_sweep_info, new MainLevelSweetTimes { left_quick_pass_times = quickPasses });

    void Push(int operation, object data) => Player.Push(Route.proto_mod, operation, data);
}
