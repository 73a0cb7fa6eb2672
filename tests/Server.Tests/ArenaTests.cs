using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>The arena's rules for matches, rewards and seasons.</summary>
public sealed class ArenaTests : VisitorTests
{
    const int Arena = Protocol.ArenaInfo.proto_mod, Me = 100001, Day = 24 * 3600;

    protected override async Task Prepare() => await Command("open_function", "");

    [Fact]
    public async Task A_match_costs_a_ticket_and_moves_points_at_once()
    {
        var before = await State();
        var rival = (await Rivals())[0];
        var stands = (await visitor.Ask(new SendArenaGetFightRoleInfo(rival.role_id))).Read<NetArenaFightRoleInfo>().fight_role_info;
        Assert.Equal(5, stands.fight_queue.Select(hero => hero.value).Distinct().Count());
        Assert.Equal(stands.fight_queue.Select(hero => hero.key), stands.hero_fight_queue_obj.hero_base_obj_list.Select(hero => hero.id));

        var answer = await visitor.Ask(new SendArenaChallenge(rival.role_id, "0", "0", true));
        var match = answer.Read<NetArenaPassFightInfo>().fight_ret_obj;
        Assert.Equal((Me, Me, rival.role_id), (match.atk_role.role_id, match.win_role_id, match.def_role.role_id));
        Assert.True(match is { uid: > 0, atk_change_points: > 0, def_change_points: < 0, item_list.Count: 1 });
        // The game knows all this before the answer opens the result.
        var told = answer.Pushed<NetArenaInfo>(Arena, 1010).Single();
        Assert.Equal((before.tickets - 1, 1, before.points + match.atk_change_points, match.uid),
            (told.tickets, told.challenged_times, told.points, told.challenge_log_list.Single().uid));
        Assert.Equal(told.tickets, answer.Pushed<NetArenaTicketsUpdateInfo>(Arena, 1510).Single().tickets);
        Assert.Equal(match.def_role.points, (await Board()).rank_list.Single(one => one.role_id == rival.role_id).points);

        // A defeat takes points, but the highest ones stay on record.
        var lost = (await visitor.Ask(new SendArenaChallenge(rival.role_id, "0", "0", false))).Pushed<NetArenaInfo>(Arena, 1010).Single();
        Assert.Equal((told.points, true), (lost.highest_points, lost.points < told.points));

        while ((await State()).tickets > 0) Assert.Equal(Refusal.None, await Try(new SendArenaPassFight(rival.role_id, "0", "0")));
        Assert.Equal(Refusal.NotEnough, await Try(new SendArenaPassFight(rival.role_id, "0", "0")));
        Assert.Equal(Refusal.NotEnough, await Try(new SendArenaChallenge(rival.role_id, "0", "0", true)));
        Assert.Equal(Refusal.Unknown, await Try(new SendArenaChallenge(Me, "0", "0", true)));
        Assert.Equal(before.tickets, (await State()).challenged_times);
    }

    [Fact]
    public async Task Asking_again_brings_other_rivals()
    {
        long[] first = await Ids(), second = await Ids();
        Assert.True(first.Except(second).Count() >= 3);

        async Task<long[]> Ids() => [.. (await Rivals()).Select(rival => rival.role_id)];
    }

    [Fact]
    public async Task Boxes_and_tiers_pay_once_when_they_are_reached()
    {
        Assert.Equal(Refusal.Locked, await Try(new SendArenaCollectChallengeReward(1)));
        await visitor.Ask(new SendArenaChallenge((await Rivals())[0].role_id, "0", "0", true));
        Assert.Equal((Refusal.None, Refusal.AlreadyTaken, Refusal.Locked), (await Try(new SendArenaCollectChallengeReward(1)),
            await Try(new SendArenaCollectChallengeReward(1)), await Try(new SendArenaCollectChallengeReward(2))));
        Assert.Equal((Refusal.None, Refusal.AlreadyTaken, Refusal.Locked), (await Try(new SendArenaCollectTierReward(2)),
            await Try(new SendArenaCollectTierReward(2)), await Try(new SendArenaCollectTierReward(15))));
    }

    [Fact]
    public async Task An_arena_season_ends_with_a_letter_and_the_next_one_begins()
    {
        var rivals = await Rivals();
        for (int i = 0; i < 5; i++) await visitor.Ask(new SendArenaChallenge(rivals[i].role_id, "0", "0", true));
        await visitor.Ask(new SendArenaCollectChallengeReward(1));
        await visitor.Ask(new SendArenaCollectTierReward(2));
        var before = await State();
        await Command("week_reset", "");
        var after = await State();
        Assert.Equal((before.season_index + 1, 0, 0),
            (after.season_index, after.challenged_times, after.collected_challenge_reward_id_list.Count));
        Assert.True(after.season_left_time > 6 * Day);
        var letters = (await visitor.Ask<EmailChangeInfo>()).email_obj_list;
        Assert.Equal([5, 6], letters.Where(letter => letter.cfg_id >= 5).Select(letter => letter.cfg_id));
        // Rewards reached but not taken are in the second letter, and can't be taken again.
        var (tables, season) = (running.Settings.Tables, letters[^1]);
        var tiers = tables.All<arena_tier>().Where(tier => tier.integral <= before.highest_points).ToList();
        var pay =
            ArenaTiers.Settlement(tiers[^1].week_reward, ArenaTiers.Bonus(tables.All<arena_rank_add>(), int.Parse(season.content_args[0])));
        int[][] forgotten = [.. new[] { 2, 3 }.SelectMany(box => tables.Get<arena_attend_reward>(box)!.reward),
            .. tiers.Where(tier => tier.id != 2).SelectMany(tier => tier.tier_one_reward)];
        Assert.Equal(Goods.Merged([.. pay, .. Goods.Of(forgotten)]).Select(gift => (gift.id, gift.num)),
            season.item_list.Select(gift => (gift.id, gift.num)));
        Assert.Equal(tiers.Select(tier => tier.id), after.collected_tie_reward_id_list.Order());
        // Others have attacked overnight.
        var visits = after.challenge_log_list.Where(match => match.def_role.role_id == Me).ToArray();
        Assert.Equal(2, visits.Count(match => !match.is_looked));
        Assert.Equal(Refusal.None, await Try(new SendArenaLookFightRetInfo(visits[0].uid)));
        Assert.Single((await State()).challenge_log_list, match => !match.is_looked);
    }

    /// <summary>
    /// The absence begins on a Wednesday. "5x3" is letter 5 with the medals of three days; letter 6 ends the season. The days after
    /// that are paid by the points of the new season.
    /// </summary>
    [Theory]
    [InlineData(1, "5x1")]
    [InlineData(3, "5x3")]
    [InlineData(7, "5x5 6 5x2")]
    [InlineData(-400, "5x1 6")] // a clock that was set back
    public async Task Every_day_of_an_absence_pays_its_arena_reward(int days, string letters)
    {
        await visitor.Ask(new SendArenaChallenge((await Rivals())[0].role_id, "0", "0", true));
        var tables = running.Settings.Tables;
        var tier = ArenaTiers.Of(tables.All<arena_tier>(), (await State()).points).Tier!;
        int medals = ArenaTiers.Settlement(tier.day_reward, ArenaTiers.Bonus(tables.All<arena_rank_add>(), (await Board()).ranking))[0].num;
        running.Clock.Move(days * Day);
        await State();
        var told = (await visitor.Ask<EmailChangeInfo>()).email_obj_list.Where(letter => letter.cfg_id >= 5);
        Assert.Equal(letters, string.Join(' ', told.Select(letter => letter.cfg_id == 5 ? $"5x{letter.item_list[0].num / medals}" : "6")));
    }

    [Fact]
    public async Task The_arena_defence_keeps_the_places_the_player_chose()
    {
        await visitor.Ask(new NetHeroListInfo_Up_Queue(1, 1, 1101));
        await visitor.Ask(new NetHeroListInfo_Up_Queue(1, 3, 1201));
        Assert.Equal(Refusal.None, await Try(new SendArenaSetFightQueue([27, 0])));
        foreach (int[] wrong in (int[][])[[1], [1, 1], [1, 28], [-1, 2]])
            Assert.Equal(Refusal.NotPossible, await Try(new SendArenaSetFightQueue([.. wrong])));
        Assert.Equal([(1101, 27), (1201, 0)], (await State()).fight_queue.Select(hero => (hero.key, hero.value)));
    }

    Task<NetArenaInfo> State() => visitor.Ask<NetArenaInfo>();
    Task<NetArenaRankInfo> Board() => visitor.Ask<NetArenaRankInfo>();
    async Task<List<FightRoleBaseInfo>> Rivals() => (await visitor.Ask<NetArenaFightListInfo>()).fight_list;
}
