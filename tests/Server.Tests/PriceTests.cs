using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Prices are paid, rewards are given, and limits hold.</summary>
public sealed class PriceTests : VisitorTests
{
    const int Hero = 1501, Level = 1101, MoreStamina = 2, FourthLineUp = 4, DailyChest = 101, Lamp = 50203, StarShard = 22023;

    static readonly int[] DailyTasks = [51001, 51002];

    TableSet Tables => running.Settings.Tables;

    protected override async Task Prepare()
    {
        await Command("open_function", "");
        await Command("pass_level", $"{Level}_1_3_3");
        foreach (int goods in (int[])[Goods.Diamonds, Goods.Gold, Goods.Stamina, Goods.HeroExperience, Goods.UniversalSoul, StarShard])
            await Command("add_item", $"{goods}_100000");
    }

    [Fact]
    public async Task Each_purchase_costs_its_price()
    {
        const int mine = 21, trial = 101;
        await Command("town_set_building", $"{TownBuildings.CastleId}_5");
        List<long> lamps = [.. (await Command("add_item", $"{Lamp}_3"))
            .Pushed<ArtifactUpdateInfo>(Protocol.Artifact.proto_mod, Protocol.Artifact.proto_artifact_update_artifact_obj)
            .Select(push => push.artifact_obj.uid).Distinct()];
        // As much as the second level-up takes; the first uses part of it.
        int experience = Tables.Get<cat_lvup>(2)!.exp_number;

        await Pays([[Goods.HeroExperience, experience]], new HeroExpConvert(Hero, experience));
        await Pays(Tables.Get<cat_lvup>(1)!.item_consume, new Hero_lv_up(Hero));
        Assert.Equal(Refusal.NotEnough, await Try(new Hero_lv_up(Hero)));
        await Pays([[Goods.UniversalSoul, 7]], new HeroSoulConvert(Hero, 7));
        await Pays([[Goods.Diamonds, LineUps.Price(Tables.Get<cat_formation>(FourthLineUp)!)]], new NetHeroSendOpenQueue(FourthLineUp));
        Assert.Equal(Refusal.None, await Try(new NetHeroListInfo_Up_Queue(FourthLineUp, 1, Hero))); // it is the player's now
        await Pays(Tables.Get<stamina>(MoreStamina)!.cost, new NetHeroBuyStamin(MoreStamina));
        await Pays([Tables.Get<level>(Level)!.stamina_cost], new levelQuickPassLevel(Level, 1, 1));
        await Pays([[Tables.Get<gameplay_manage>(Openings.Trials)!.ticket, 1]], new c2s_temple_trials_pass_level(trial, 1, 4, 1, 9, true));
        await Pays(Tables.Get<sundry>(Bounties.NewForGold)!.parameter_3, new TownBountyRefreshType(BuyWith.Gold));
        await Pays(Tables.Get<artifact_strengthen>(1)!.item_consume, new ArtifactStrengthenInfo(lamps[0]), Protocol.Artifact.proto_mod,
            Protocol.Artifact.proto_artifact_strengthen);
        await Pays(Tables.Get<artifact_synthesis>(Lamp)!.item_consume, new SyntheticArtifactInfo(lamps));
        await Pays(Tables.Get<town>(mine)!.unlock_consume, new TownUnlockBuilding(mine), Protocol.GetTownInfo.proto_mod,
            Protocol.GetTownInfo.proto_town_unlock_building);
        await Pays(Tables.Get<town_recruitment>(1)!.consume, new TownUnlockBuilding(mine), Protocol.GetTownInfo.proto_mod,
            Protocol.GetTownInfo.proto_town_hire_worker);
    }

    /// <param name="operation">For records that several requests share.</param>
    async Task Pays(int[][] price, object request, int module = 0, int operation = 0)
    {
        var answer = operation == 0 ? await visitor.Ask(request) : await visitor.Ask(module, operation, request);
        Assert.True(answer.Code == 0, $"{request}: {(Refusal)answer.Code}");
        Assert.Equal(price.Select(part => (request, part[0], -part[1])),
            Changes(answer).Where(item => item.num < 0).Select(item => (request, item.id, item.num)));
    }

    static IEnumerable<itemInfo> Changes(Answer answer) =>
        answer.Pushed<ChangeNetBaseInfo>(Protocol.Item.proto_mod, Protocol.Item.proto_item_change_info)
            .SelectMany(push => push.change_item_list);

    /// <summary>Replies that list what the player gets are checked by <see cref="Visitor"/>; these don't.</summary>
    [Fact]
    public async Task What_was_earned_or_bought_is_given()
    {
        running.Clock.Move(60);
        foreach (int task in DailyTasks) await Command("add_task_times", $"{task}_9");
        foreach (var (goods, ask) in ((int[][], Func<Task<Answer>>)[])
        [
            (Tables.Get<stamina>(MoreStamina)!.goods, () => visitor.Ask(new NetHeroBuyStamin(MoreStamina))),
            ([[Tables.Get<cat>(Hero)!.soul_item, 7]], () => visitor.Ask(new HeroSoulConvert(Hero, 7))),
            (Tables.Get<task>(DailyTasks[0])!.task_reward, () => visitor.Ask(new FinishTask(DailyTasks[0]))),
            (Tables.Get<task>(DailyTasks[1])!.task_reward, () => visitor.Ask(new FinishTask(DailyTasks[1]))),
            (Tables.Get<task_progress>(DailyChest)!.reward, () => visitor.Ask(new TaskProgressReward(DailyChest))),
            (Tables.Get<privilege_card>(PrivilegeCards.Town)!.once_reward, () => Command("recharge", $"{PrivilegeCards.Town}")),
            ([[Goods.Gold, 20], [Goods.HeroExperience, 2]], () => visitor.Ask(5026, 1020)), // a minute's worth of the idle chest
        ])
        {
            var given = Changes(await ask()).Where(item => item.num > 0);
            Assert.Equal(goods.Select(part => (part[0], part[1])), given.Select(item => (item.id, item.num)));
        }
    }

    [Fact]
    public async Task Limits_are_enforced()
    {
        foreach (int task in DailyTasks)
        {
            await Command("add_task_times", $"{task}_9");
            Assert.Equal(Refusal.None, await Try(new FinishTask(task)));
        }
        foreach (var (what, times, end, ask) in ((string, int, Refusal, Func<Task<Refusal>>)[])
        [
            ("stamina", Tables.Get<stamina>(MoreStamina)!.daily_times, Refusal.UsedUp, () => Try(new NetHeroBuyStamin(MoreStamina))),
            ("quick passes", Allowances.QuickPasses, Refusal.UsedUp, () => Try(new levelQuickPassLevel(Level, 1, 1))),
            ("more of them", Allowances.QuickPassPurchases, Refusal.UsedUp, () =>
                Try(Protocol.level.proto_mod, Protocol.level.proto_level_buy_quick_pass_times)),
            ("a chest", 1, Refusal.AlreadyTaken, () => Try(new TaskProgressReward(DailyChest))),
            ("the shop's gift", 1, Refusal.AlreadyTaken, () => Try(Protocol.Shop.proto_mod, Protocol.Shop.proto_shop_collect_daily_reward)),
            ("the gift of perks", 1, Refusal.AlreadyTaken, () =>
                Try(Protocol.PrivilegeCard.proto_mod, Protocol.PrivilegeCard.proto_privilege_card_collect_daily_reward)),
        ])
        {
            for (int i = 0; i < times; i++) Assert.Equal((what, i, Refusal.None), (what, i, await ask()));
            Assert.Equal((what, end), (what, await ask()));
        }
    }

    [Fact]
    public async Task Unearned_rewards_are_not_paid()
    {
        var waiting = (await visitor.Ask<TownBountyGetInfo>()).mission_obj_list[0];
        int[] cats = [.. (await visitor.Ask<NetHeroListInfo>()).hero_base_obj_list.Select(hero => hero.id)];
        await ExpectRefusals(
        [
            (new TownBountyFinishMission(BuyWith.Advert, waiting.index), Refusal.NotPossible), // no cat was sent on it
            (new TownBountyStartMission(waiting.index, [.. cats.Take(Bounties.Places + 1)]), Refusal.NotPossible),
            (new DailyCopyPassCopy(1005, 1, 1, 3), Refusal.Locked), // the steps before it aren't passed
        ]);
    }
}
