using Starstack.Game;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>Takes every reward that is ready.</summary>
sealed class Collector(Account account)
{
    TableSet Tables => account.Tables;

    public void Take()
    {
        if (account.Get<Campaign>().highest == 0) return;
        TakeTime();
        TakeVisits();
        TakeProgress();
        if (account.IsOpen(Openings.Arena)) TakeRing();
        if (account.IsOpen(Openings.Tasks)) TakeTasks();
    }

    void TakeTime()
    {
        var idle = account.Get<IdleChest>();
        if (account.IsOpen(Openings.IdleChest))
        {
            if (account.Now - idle.since > 60) account.Ask(net => net.SendAfkCollecteward());
            if (idle.quick > 0) account.Ask(net => net.SendAfkQuickCollecteward());
        }
        var online = account.Get<OnlineRewards>();
        List<int> due = [.. Tables.All<online_reward>().Where(row => !online.taken.Contains(row.id) && online.seconds >= row.need_time)
            .Select(row => row.id)];
        if (due.Count > 0) account.Ask(net => net.SendOnlineRewardCollectReward(due));
    }

    void TakeVisits()
    {
        if (account.Get<Mail>().mails.Exists(Letters.HasGifts)) account.Ask(net => net.SendCollectAllEmail());
        var visits = account.Get<Visits>();
        foreach (int day in Enumerable.Range(1, Math.Min(GiftDays.Count, visits.days)).Except(visits.taken).ToArray())
            account.Ask(net => net.SendCollectSevenLoginReward(day));
        var week = account.Get<SignIn>().week;
        foreach (int day in week.logined_day_list.Except(week.collected_day_list).ToArray())
            account.Ask(net => net.SendDailySigninGetReward(day));
        if (account.IsOpen(Openings.Shop) && !account.Get<Shops>().giftTaken) account.Ask(net => net.SendShopCollectDailyReward());
        if (!account.Get<Perks>().giftTaken) account.Ask(net => net.SendPrivilegeCardGetReward());
    }

    void TakeProgress()
    {
        var campaign = account.Get<Campaign>();
        if (account.IsOpen(Openings.ThousandDraws)
            && CampaignGifts.Due(Tables.All<thousand_draw>(), account.Get<ThousandDraws>().next, campaign.highest).Count > 0)
            account.Ask(net => net.SendToServer(new EmptyRequest(), Protocol.ThousandDrawGetInfo.proto_mod,
                Protocol.ThousandDrawGetInfo.proto_c2s_thousand_draw_collect_reward));
        foreach (var chest in Tables.All<level_chapter_box>())
            if (!campaign.chests.Contains(chest.id)
                && campaign.stars.GetValueOrDefault(LevelRewards.Row(chest.level_id, chest.difficulty_level)) > 0)
                account.Ask(net => net.SendTreasureBox(chest.id));
        if (account.IsOpen(Openings.Rankings))
            foreach (int goal in account.Get<Ranking>().reached.Keys.Except(account.Get<Ranking>().taken).ToArray())
                account.Ask(net => net.SendCollectRankRewardInfo(goal));
        var tower = account.Get<Server.Tower>();
        foreach (var floor in Tables.All<tower>())
            if (TowerFloors.BoxWaits(floor, tower.highest, tower.boxes)) account.Ask(net => net.SendTowerReward(floor.id));
    }

    void TakeRing()
    {
        var ring = account.Get<Arena>();
        foreach (var box in Tables.All<arena_attend_reward>())
            if (!ring.boxes.Contains(box.id) && ring.matches >= box.number)
                account.Ask(_ => PvpManager.instance.pvpNet.SendArenaCollectChallengeReward(box.id));
        foreach (var tier in Tables.All<arena_tier>())
            if (!ring.tiers.Contains(tier.id) && ring.points >= tier.integral)
                account.Ask(_ => PvpManager.instance.pvpNet.SendArenaCollectTierReward(tier.id));
    }

    void TakeTasks()
    {
        const int mostInARow = 20;
        for (int i = 0; i < mostInARow; i++)
        {
            var tasks = account.Get<Tasks>();
            task[] done = [.. tasks.Open().Where(task => tasks.Progress(task) >= task.condition)];
            if (done.Length == 0) break;
            foreach (var task in done) account.Ask(net => net.SendCollectTask(task.id));
        }
        var had = account.Get<Tasks>();
        foreach (var chest in Tables.All<task_progress>())
            if (!had.chests.Contains(chest.id) && had.points.GetValueOrDefault(chest.module_type) >= chest.point)
                account.Ask(net => net.SendGetTaskProgress(chest.id));
    }
}
