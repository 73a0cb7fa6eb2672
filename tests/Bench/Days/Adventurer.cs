using Starstack.Drive;
using Starstack.Game;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>Chooses the fights: first what each day brings anew, then the campaign, then what is harder.</summary>
/// <param name="prepare">Runs between two fights: takes what was won, and spends it.</param>
sealed class Adventurer(Account account, Trainer trainer, Diary diary, Fighter fighter, Driver driver, Action prepare)
{
    const int MostHearts = 3, StaminaForFights = 30, Fish = 22101, CatFood = 22122, FoodForAWalk = 8;
    const double SecondsOfAMatch = 15, ShortestWalk = 300;

    TableSet Tables => account.Tables;
    Campaign Levels => account.Get<Campaign>();

    public void PlayAll()
    {
        PassQuickly();
        PlayCopies();
        Walk();
        SkipMatches();
        prepare();
        PlayTower();
        PlayTrials();
        prepare();
        Advance(1, "campaign");
        if (account.IsOpen(Openings.EliteLevels))
        {
            Advance(2, "elite");
            Advance(3, "master");
        }
        Repeat();
    }

    // Levels

    /// <summary>Plays one new level after the other, as far as possible.</summary>
    void Advance(int difficulty, string mode)
    {
        while (fighter.HasTime && Next(difficulty) is { } level && HasStamina(level)
            && fighter.Win(mode, $"{(difficulty == 1 ? "" : mode + " ")}{level.level_name}",
                $"{Shortcuts.LevelWords[difficulty - 1]} {level.id}"))
        {
            diary.Reached(mode, Tables.All<level>().Count(level => Hearts(level, difficulty) > 0), Tables.All<level>().Count);
            prepare();
        }
    }

    /// <summary>The first level not yet won at a difficulty, if it is open.</summary>
    level? Next(int difficulty) =>
        Tables.All<level>().FirstOrDefault(level => Hearts(level, difficulty) == 0) is { } next
            && (difficulty == 1 || Hearts(next, difficulty - 1) > 0)
            ? next : null;

    int Hearts(level level, int difficulty) => Levels.stars.GetValueOrDefault(LevelRewards.Row(level.id, difficulty));

    bool HasStamina(level level)
    {
        if (account.Owned(Goods.Stamina) < level.stamina_cost[1] && account.Owned(Fish) > 0) account.Ask(net => net.SendUseItem(Fish, 1));
        if (account.Owned(Goods.Stamina) >= level.stamina_cost[1]) return true;
        diary.NoteLack(Goods.Stamina);
        return false;
    }

    /// <summary>The best paid level that was won with all hearts.</summary>
    (level? Level, int Difficulty) BestPaid() =>
        (from level in Tables.All<level>()
         from hard in Enumerable.Range(1, Shortcuts.LevelWords.Length)
         where Hearts(level, hard) == MostHearts
         orderby Tables.Get<level_reward>(LevelRewards.Row(level.id, hard))!.base_reward[0][1] descending
         select (level, hard)).FirstOrDefault();

    /// <summary>When everything new is too strong for now, spends the tickets and stamina left on fights already won.</summary>
    void Repeat()
    {
        double before = fighter.Left;
        while (fighter.HasTime && account.IsOpen(Openings.Trials) && account.Get<Trials>() is { tickets: > 0, highest: > 0 and var trial })
            fighter.Play($"temple {trial}");
        var (best, difficulty) = BestPaid();
        while (fighter.HasTime && best != null && HasStamina(best)) fighter.Play($"{Shortcuts.LevelWords[difficulty - 1]} {best.id}");
        diary.Repeated(before - fighter.Left);
    }

    /// <summary>Uses the day's quick passes on the best paid level.</summary>
    void PassQuickly()
    {
        var (best, difficulty) = BestPaid();
        for (int i = Levels.quickPasses; i > 0 && best != null && account.Owned(Goods.Stamina) >= StaminaForFights; i--)
            account.Ask(net => net.SendLevelQuickPassLevel(best.id, 1, difficulty));
    }

    // Side modes

    void PlayCopies()
    {
        foreach (int kind in account.Get<DailyCopies>().kinds.Select(kind => kind.type)
            .Where(kind => account.IsOpen(CopySteps.Mode(kind))).ToArray())
        {
            daily_copy[] steps = [.. Tables.All<daily_copy>().Where(step => step.type == kind)];
            for (var told = Told(kind); told.left_challenge_times > 0 && fighter.HasTime
                && CopySteps.Next(steps, told.pass_highest_copy_id, account.TeamLevel) is { } step; told = Told(kind))
            {
                fighter.Fight("copies", $"copy {step.id}", $"dailyCopy {step.id}");
                diary.Reached("copies", steps.Count(other => other.id <= Told(kind).pass_highest_copy_id), steps.Length);
            }
        }

        DailyCopyType Told(int kind) => account.Get<DailyCopies>().kinds.Find(told => told.type == kind)!;
    }

    void PlayTower()
    {
        int floors = Tables.All<tower>().Count;
        while (fighter.HasTime && account.IsOpen(Openings.Tower) && account.Get<Tower>() is { tickets: > 0 } tower
            && tower.highest + 1 is var floor && floor <= floors
            && fighter.Win("tower", $"floor {floor}", $"tower {floor}", () => driver.Do("stars")))
            diary.Reached("tower", floor, floors);
    }

    void PlayTrials()
    {
        while (fighter.HasTime && account.IsOpen(Openings.Trials) && account.Get<Trials>() is { tickets: > 0 } trials
            && Tables.All<temple_trials>().FirstOrDefault(trial => trial.id > trials.highest) is { } next
            && fighter.Win("trials", $"trial {next.level}", $"temple {next.id}", tickets: trials.tickets))
            diary.Reached("trials", next.level, Tables.All<temple_trials>().Count);
    }

    /// <summary>Spends the arena's tickets on matches against the weakest rival on offer, and skips to their results.</summary>
    void SkipMatches()
    {
        while (fighter.HasTime && account.IsOpen(Openings.Arena) && account.Get<Arena>() is { tickets: > 0, points: var before })
        {
            account.Ask(_ => PvpManager.instance.pvpNet.SendArenaGetFightList());
            var rival = PvpManager.instance.param.NetArenaFightListInfo.fight_list.MinBy(one => one.hero_queue_power)!;
            account.Ask(_ => PvpManager.instance.pvpNet.SendArenaPassFight(rival.role_id, "", ""));
            diary.Fought("arena", "", account.Get<Arena>().points > before, 0);
            diary.Rival(account.Power(trainer.Team), rival.hero_queue_power);
            fighter.Left -= SecondsOfAMatch;
        }
    }

    void Walk()
    {
        if (!account.IsOpen(Openings.Expedition) || account.Owned(CatFood) < FoodForAWalk || fighter.Left < ShortestWalk) return;
        fighter.GoHome();
        if (account.Get<Journey>().walk.state != WalkState.AtHome) account.Ask(net => net.SnedExpeditionGiveup());
        var (fought, lost) = fighter.Walk();
        for (int i = 0; i < fought; i++) diary.Fought("walk", "", i >= lost, 0);
        fighter.GoHome();
        if (account.Get<Journey>().walk.state == WalkState.Over) account.Ask(net => net.SnedExpeditionSttlement());
        while (account.Get<Journey>().explored >= Tables.Number(SundryRows.ExpeditionChest))
            account.Ask(net => net.SnedExpeditionCollectProgressChest());
        account.Ask(net => net.SnedExpeditionLvup());
        diary.Reached("walk", account.Get<Journey>().lv, Tables.All<expedition>().Count);
    }
}
