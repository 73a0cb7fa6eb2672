using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Letters and gift codes: each pays once, and nothing that was given is lost.</summary>
public sealed class MailTests : VisitorTests
{
    const int Day = 24 * 3600;

    protected override ServerSettings ChangeSettings(ServerSettings usual) =>
        usual with { GiftCodes = [new("SUNBEAM", [new(Goods.Diamonds, 5)])] };

    [Fact]
    public async Task A_letter_can_only_be_deleted_once_its_gifts_are_taken()
    {
        var welcome = (await Letters()).Single();
        Assert.Equal((1, 1, true), (welcome.cfg_id, welcome.state, welcome.item_list.Count > 0));

        Assert.Equal(Refusal.None, await Ask(1020));
        Assert.Equal(1, (await Letters()).Single().state); // opened, but its gifts keep it new
        Assert.Equal(Refusal.NotPossible, await Ask(1040));
        var taken = await visitor.Ask(3066, 1030, new EmailGetInfo(welcome.id));
        Assert.Equal(SourceType.EmailSourceType, taken.Pushed<ChangeNetBaseInfo>(9004, 1510).Single().source);
        Assert.Equal(2, taken.Pushed<EmailUpdateInfo>(3066, 1510).Single().email_obj.state);
        Assert.Equal(Refusal.AlreadyTaken, await Ask(1030));
        Assert.Equal(Refusal.None, await Ask(1040));
        Assert.Equal(Refusal.Unknown, await Ask(1040));
        await RestartServer();
        Assert.Empty(await Letters());

        Task<Refusal> Ask(int operation) => Try(3066, operation, new EmailGetInfo(welcome.id));
    }

    [Fact]
    public async Task All_gifts_can_be_taken_at_once_and_old_letters_expire()
    {
        running.Clock.Move(29 * Day);
        await Command("send_item_list_email", $"{Goods.Diamonds}_5_{Goods.Gold}_7");
        await Command("send_item_email", $"{Goods.Diamonds}_5");
        running.Clock.Move(2 * Day); // the first letter's time is over
        Assert.Equal([2, 3], (await Letters()).Select(mail => mail.id));
        Assert.Equal([(Goods.Diamonds, 10), (Goods.Gold, 7)],
            (await visitor.Ask<EmailCollectAllInfo>()).item_list.Select(item => (item.id, item.num)));
        Assert.Equal(Refusal.AlreadyTaken, await Try(3066, 1050));
        Assert.Equal([2, 3], (await visitor.Ask<EmailDeleteLListInfo>()).id_list);
        Assert.Empty((await visitor.Ask<EmailDeleteLListInfo>()).id_list);
    }

    [Fact]
    public async Task A_letter_expires_even_while_the_player_is_online()
    {
        running.Clock.Move(Mail.DaysKept * Day - 10);
        await visitor.SendHeartbeat();
        running.Clock.Move(10);
        Assert.Equal((1, 3), (await visitor.SendHeartbeat()).Pushed<EmailUpdateInfo>(3066, 1510)
            .Select(told => ((int)told.email_obj.id, told.email_obj.state)).Single());
        Assert.Empty((await visitor.SendHeartbeat()).Pushes);
    }

    /// <summary>Today's visit and a knock at a door: two tasks are done, and their chest is reached.</summary>
    [Fact]
    public async Task Unclaimed_task_rewards_arrive_by_letter()
    {
        const int knock = 51005;
        await Command("open_function", "");
        await Command("add_task_times", $"{knock}_1");
        var tables = running.Settings.Tables;
        var chests = tables.All<task_progress>().Where(chest => chest is { module_type: task.Daily, point: <= 40 });
        var earned =
            Goods.Merged([.. Goods.Of(tables.Get<task>(51001)!.task_reward), .. Goods.Of(tables.Get<task>(knock)!.task_reward),
                .. chests.SelectMany(chest => Goods.Of(chest.reward))]);
        running.Clock.Move(Day);
        await RestartServer();
        var letter = (await Letters()).Single(letter => letter.cfg_id != 1);
        Assert.Equal(earned.Select(gift => (gift.id, gift.num)).Order(), letter.item_list.Select(gift => (gift.id, gift.num)).Order());
        Assert.Equal(Refusal.NotPossible, await Try(new FinishTask(knock)));
    }

    [Fact]
    public async Task Unclaimed_playtime_gifts_arrive_by_letter_once()
    {
        const int ten = 600;
        await Command("add_online_time", $"{ten}");
        running.Clock.Move(Day);
        Assert.Single(await Letters()); // such gifts aren't open yet

        await Command("open_function", "");
        await Command("add_online_time", $"{ten}");
        Assert.Equal(Refusal.None, await Try(new c2s_online_reward_collect_reward([1])));
        running.Clock.Move(3 * Day);
        Assert.Equal(Refusal.Locked, await Try(new c2s_online_reward_collect_reward([2])));
        for (int i = 0; i < 2; i++)
        {
            await RestartServer();
            var gift = running.Settings.Tables.Get<online_reward>(2)!.reward[0];
            Assert.Single(await Letters(), letter => letter.item_list is [var only] && (only.id, only.num) == (gift[0], gift[1]));
            running.Clock.Move(Day);
        }
    }

    [Fact]
    public async Task A_letter_lasts_for_thirty_days_to_the_second()
    {
        long letter = (await Letters()).Single().id;
        running.Clock.Move(30 * Day - 1);
        Assert.Single(await Letters());
        running.Clock.Move(1);
        Assert.Equal(Refusal.Unknown, await Try(3066, 1030, new EmailGetInfo(letter)));
    }

    [Fact]
    public async Task A_gift_code_works_once_however_it_is_written()
    {
        int before = await visitor.Diamonds();
        Assert.Equal(Refusal.Unknown, await Try(new CdkeyExchange("MOONBEAM")));
        Assert.Equal(5, (await visitor.Ask(new CdkeyExchange(" sunbeam "))).Read<GetCdkeyExchangeInfo>().item_list.Single().num);
        Assert.Equal(before + 5, await visitor.Diamonds());
        Assert.Equal(Refusal.AlreadyTaken, await Try(new CdkeyExchange("SUNBEAM")));
    }

    async Task<List<EmailInfo>> Letters() => (await visitor.Ask<EmailChangeInfo>()).email_obj_list;
}
