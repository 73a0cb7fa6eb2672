using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Gifts for coming back, and for getting further.</summary>
public sealed class VisitTests : VisitorTests
{
    const int Day = 24 * 3600;

    [Fact]
    public async Task Weekly_gifts_follow_the_first_seven_days_and_missed_ones_can_be_bought()
    {
        await Command("open_function", "");
        await Command("add_item", $"{Goods.Diamonds}_100");
        Assert.Equal(Refusal.Locked, await First(2));
        for (int day = 1; day <= GiftDays.Count; day++)
        {
            Assert.Equal(Refusal.None, await First(day));
            Assert.Equal(Refusal.AlreadyTaken, await First(day));
            Assert.Empty((await Week()).logined_day_list);
            running.Clock.Move(Day);
        }

        Assert.Equal([1], (await Week()).logined_day_list);
        Assert.Equal(Refusal.None, await Collect(1));
        Assert.Equal(Refusal.AlreadyTaken, await Collect(1));
        running.Clock.Move(2 * Day);
        Assert.Equal([1, 3], (await Week()).logined_day_list);
        Assert.Equal(Refusal.Locked, await Collect(2));
        Assert.Equal(Refusal.NotPossible, await MakeUp(4)); // not missed yet
        int before = await visitor.Diamonds();
        Assert.Equal(Refusal.None, await MakeUp(2));
        Assert.Equal(before - 10 + 20, await visitor.Diamonds());
        Assert.Equal(Refusal.NotPossible, await MakeUp(2));
        Assert.Equal([1, 2], (await Week()).collected_day_list);

        // What isn't taken by a week's end comes by letter, however long the player is away: here the third day's gift, then a first day's.
        running.Clock.Move(5 * Day);
        Assert.Equal([1], (await Week()).logined_day_list);
        Assert.Empty((await Week()).collected_day_list);
        Assert.Equal([30], await Sent());
        running.Clock.Move(24 * Day);
        Assert.Equal([1], (await Week()).logined_day_list);
        Assert.Equal([30, 20], await Sent());

        Task<Refusal> First(int day) => Try(new SevenloginCollect(day));
        Task<Refusal> Collect(int day) => Try(5011, 1020, new DailySigninResingin(0, day));
        Task<Refusal> MakeUp(int day) => Try(5011, 1030, new DailySigninResingin(MoreFor.Diamonds, day));
        Task<DailySigninGetInfo> Week() => visitor.Ask<DailySigninGetInfo>();
        async Task<IEnumerable<int>> Sent() => (await visitor.Ask<EmailChangeInfo>()).email_obj_list.Where(letter => letter.cfg_id != 1)
            .SelectMany(letter => letter.item_list).Where(gift => gift.id == Goods.Diamonds).Select(gift => gift.num);
    }

    /// <summary>
    /// Travel or a corrected clock repeats a day. Only if the clock was far ahead does the corrected day count as a new one.
    /// </summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(-400, 2)] // putting it forward again brings no third
    public async Task A_repeated_day_counts_once(int days, int gifts)
    {
        for (int i = 0; i < 5; i++)
        {
            await Days();
            running.Clock.Move(days * Day);
            await Days();
            running.Clock.Move(-days * Day);
        }
        Assert.Equal(gifts, await Days());

        async Task<int> Days() => (await visitor.Ask<SevenloginGetInfo>()).logined_days;
    }

    [Fact]
    public async Task Each_level_brings_its_tickets_once()
    {
        Assert.Equal(Refusal.Locked, await Try(5036, 1020));
        await Command("pass_level", "1104_1_0_3");
        var change = (await visitor.Ask(5036, 1020)).Pushed<ChangeNetBagBaseInfo>(3030, 1540).Single().change_item_list.Single();
        Assert.Equal((22004, 4 * 3), (change.key, change.value));
        Assert.Equal(Refusal.Locked, await Try(5036, 1020));
        Assert.Equal(5, (await visitor.Ask<ThousandDrawInfo>()).next_reward_id);
    }
}
