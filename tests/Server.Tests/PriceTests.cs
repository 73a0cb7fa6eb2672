using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Whatever has a price takes it, and whatever has a limit ends.</summary>
public sealed class PriceTests : VisitorTests
{
    const int Hero = 1501, Level = 1101, MoreStamina = 2, FourthLineUp = 4, DailyChest = 101;

    static readonly int[] DailyTasks = [51001, 51002];

    TableSet Tables => running.Settings.Tables;

    protected override async Task Prepare()
    {
        await Command("open_function", "");
        await Command("pass_level", $"{Level}_1_3_3");
        foreach (int goods in (int[])[Goods.Diamonds, Goods.Gold, Goods.Stamina, Goods.HeroExperience, Goods.UniversalSoul]) await Command("add_item", $"{goods}_100000");
    }

    [Fact]
    public async Task What_is_bought_is_paid_for()
    {
        int[] step = Tables.Get<cat_lvup>(1)!.item_consume[0], fare = Tables.Get<level>(Level)!.stamina_cost;
        // As much as the second level takes: the first one takes its part of it.
        int experience = Tables.Get<cat_lvup>(2)!.exp_number;
        foreach (var (request, goods, price) in ((object, int, int)[])
        [
            (new HeroExpConvert(Hero, experience), Goods.HeroExperience, experience),
            (new Hero_lv_up(Hero), step[0], step[1]),
            (new HeroSoulConvert(Hero, 7), Goods.UniversalSoul, 7),
            (new NetHeroSendOpenQueue(FourthLineUp), Goods.Diamonds, LineUps.Price(Tables.Get<cat_formation>(FourthLineUp)!)),
            (new NetHeroBuyStamin(MoreStamina), Goods.Diamonds, Tables.Get<stamina>(MoreStamina)!.cost[0][1]),
            (new levelQuickPassLevel(Level, 1, 1), fare[0], fare[1]),
        ])
        {
            var answer = await visitor.Ask(request);
            var paid = answer.Pushed<ChangeNetBaseInfo>(Protocol.Item.proto_mod, Protocol.Item.proto_item_change_info).SelectMany(push => push.change_item_list).Where(item => item.num < 0);
            Assert.Equal([(request, goods, -price)], paid.Select(item => (request, item.id, item.num)));
        }
        Assert.Equal(Refusal.NotEnough, await Try(new Hero_lv_up(Hero)));
    }

    [Fact]
    public async Task What_is_limited_ends()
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
            ("more of them", Allowances.QuickPassPurchases, Refusal.UsedUp, () => Try(Protocol.level.proto_mod, Protocol.level.proto_level_buy_quick_pass_times)),
            ("a chest", 1, Refusal.AlreadyTaken, () => Try(new TaskProgressReward(DailyChest))),
        ])
        {
            for (int i = 0; i < times; i++) Assert.Equal((what, i, Refusal.None), (what, i, await ask()));
            Assert.Equal((what, end), (what, await ask()));
        }
    }
}
