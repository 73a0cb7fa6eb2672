using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Buildings that earn while the player sleeps.</summary>
public sealed class TownTests : VisitorTests
{
    const int Castle = 11, Mine = 21, Forge = 23, Town = Protocol.GetTownInfo.proto_mod;
    const int Unlock = Protocol.GetTownInfo.proto_town_unlock_building, Raise = Protocol.GetTownInfo.proto_town_upgrade_building,
        Collect = Protocol.GetTownInfo.proto_town_collect_produce, Hire = Protocol.GetTownInfo.proto_town_hire_worker;

    protected override async Task Prepare()
    {
        await Command("pass_level", "1202");
        await Command("add_item", $"{Goods.Gold}_100000");
    }

    [Fact]
    public async Task Other_buildings_need_the_castle_and_its_level()
    {
        Assert.Equal(Refusal.Locked, await Ask(Unlock, Mine));
        Assert.Equal(Refusal.None, await Ask(Unlock, Castle));
        Assert.Equal(Refusal.AlreadyTaken, await Ask(Unlock, Castle));
        Assert.Equal((Refusal.None, Refusal.Locked), (await Ask(Unlock, Mine), await Ask(Unlock, Forge)));
        Assert.Equal(Refusal.Locked, await Ask(Raise, Mine));
        Assert.Equal(Refusal.NotEnough, await Ask(Raise, Castle));
        await Command("add_item", $"{Goods.Stone}_40");
        Assert.Equal((Refusal.None, Refusal.None), (await Ask(Raise, Castle), await Ask(Unlock, Forge)));
    }

    [Fact]
    public async Task A_building_fills_up_once_whatever_the_clock_does()
    {
        await Ask(Unlock, Castle);
        await Ask(Unlock, Mine);
        int before = await Gold();
        running.Clock.Move(600);
        int ten = (await Building(Mine)).item_list.Single().num;
        running.Clock.Move(-3600);
        Assert.Equal(ten, (await Building(Mine)).item_list.Single().num);
        running.Clock.Move(24 * 3600);
        var full = await Building(Mine);
        int minutes = running.Settings.Tables.Get<town>(Mine)!.save_time;
        Assert.Equal((minutes * 60, minutes / 10 * ten), (full.save_produce_time, full.item_list.Single().num));

        Assert.Equal((Refusal.None, Refusal.None), (await Ask(Collect, Mine), await Ask(Collect, Mine)));
        Assert.Equal(minutes / 10 * ten, await Gold() - before);
        Assert.Empty((await Building(Mine)).item_list);
    }

    [Fact]
    public async Task The_game_is_told_once_when_a_building_has_worked_an_hour()
    {
        await Ask(Unlock, Castle);
        var told = new List<int>();
        for (int minute = 1; minute <= 150; minute++)
        {
            running.Clock.Move(60);
            if ((await visitor.SendHeartbeat()).Pushed<BuildingData>(Town, Protocol.GetTownInfo.proto_town_building_obj_update).Any())
                told.Add(minute);
        }
        Assert.Equal([60], told);
    }

    [Fact]
    public async Task Workers_and_cats_count_from_the_minute_they_begin()
    {
        await Ask(Unlock, Castle);
        running.Clock.Move(6000);
        int alone = (await Building(Castle)).item_list.Single().num;
        Assert.Equal((Refusal.None, Refusal.UsedUp), (await Ask(Hire, Castle), await Ask(Hire, Castle)));
        int cat = (await visitor.Ask<NetHeroListInfo>()).hero_base_obj_list[0].id;
        Assert.Equal(Refusal.Locked, await Post(2));
        Assert.Equal(Refusal.None, await Post(1));
        running.Clock.Move(6000);
        var castle = await Building(Castle);
        Assert.Equal(cat, castle.hero_list.Single().value);
        Assert.InRange(castle.item_list.Single().num, alone * 2.05, alone * 2.5);

        async Task<Refusal> Post(int place) =>
            await Try(Town, Protocol.GetTownInfo.proto_town_up_hero, new HeroUpBuildSlot(cat, Castle, place));
    }

    /// <summary>The card adds a tenth, and room for four more hours, but not for the time before or after it.</summary>
    [Fact]
    public async Task The_town_card_helps_as_long_as_it_lasts()
    {
        const int Hour = 3600, Day = 24 * Hour;
        await Ask(Unlock, Castle);
        running.Clock.Move(Hour);
        await Command("recharge", $"{PrivilegeCards.Town}");
        int hour = (await Building(Castle)).item_list.Single().num;
        running.Clock.Move(Day);
        var full = await Building(Castle);
        Assert.Equal((12 * Hour, hour + 11 * hour * 11 / 10), (full.save_produce_time, full.item_list.Single().num));

        await Ask(Collect, Castle);
        await Command("reduce_privilege_card_time", $"{PrivilegeCards.Town}_{28 * Day + 23 * Hour}");
        running.Clock.Move(2 * Hour);
        Assert.Equal(hour + hour * 11 / 10, (await Building(Castle)).item_list.Single().num);
    }

    [Fact]
    public async Task Research_takes_time_and_hourglasses_shorten_it()
    {
        const int Attack = 2011, Institute = 31, Hourglass = 22111;
        await Command("town_set_building", $"{Castle}_3");
        Assert.Equal(Refusal.Unknown, await Study(1020)); // 1020 begins it, 1030 completes it
        await Command("town_set_building", $"{Institute}_1");
        Assert.Equal((Refusal.None, Refusal.UsedUp, Refusal.NotPossible), (await Study(1020), await Study(1020), await Study(1030)));
        int left = (await State()).upgrade_science_list.Single().value;
        running.Clock.Move(-7200);
        Assert.Equal(left, (await State()).upgrade_science_list.Single().value);

        Assert.Equal(Refusal.NotEnough, await SpeedUp());
        await Command("add_item", $"{Hourglass}_1");
        Assert.Equal(Refusal.None, await SpeedUp()); // five are asked for, and the only one is used
        Assert.Equal(Math.Max(0, left - 300), (await State()).upgrade_science_list.Single().value);
        running.Clock.Move(left);
        Assert.Equal(Refusal.NotPossible, await SpeedUp()); // done: no hourglass is used up
        Assert.Equal((Refusal.None, Refusal.NotPossible), (await Study(1030), await Study(1030)));
        Assert.Equal(1, (await State()).science_obj_list.Single().lv);

        // The next level, with all hourglasses that there are
        await Study(1020);
        left = (await State()).upgrade_science_list.Single().value;
        Assert.Equal(Refusal.NotEnough, await Try(new SendTownInstituteSpeedup(Attack)));
        await Command("add_item", $"{Hourglass}_1");
        Assert.Equal(Refusal.None, await Try(new SendTownInstituteSpeedup(Attack)));
        Assert.Equal(Math.Max(0, left - 300), (await State()).upgrade_science_list.Single().value);

        async Task<Refusal> Study(int operation) =>
            await Try(Protocol.TownInstituteInfo.proto_mod, operation, new SendTownInstituteUpgradeInfo(Attack, null));

        async Task<Refusal> SpeedUp() => await Try(Protocol.Subdrys.proto_mod, Protocol.Subdrys.proto_subdry_speedup,
            new SendModuleSpeedupInfo(Protocol.TownInstituteInfo.proto_mod, Attack, [new(Hourglass, 5)]));

        Task<NetRepeatTownInstituteInfo> State() => visitor.Ask<NetRepeatTownInstituteInfo>();
    }

    /// <summary>Each level of one science adds two gold a minute; each level of the other lets the chest fill for an hour longer.</summary>
    [Fact]
    public async Task Research_adds_gold_to_chest_and_purses()
    {
        const int MoreGold = 1011, Longer = 1021, Day = 24 * 3600, NapPurse = 22041;
        running.Clock.Move(Day);
        int alone = await Chest();
        await Command("town_institut_open_all", $"{MoreGold}");
        int minutes = running.Settings.Tables.Number(SundryRows.IdleLimit) / 60;
        Assert.Equal(alone + 20 * minutes, await Chest());
        await Command("town_institut_open_all", $"{Longer}");
        int hours = running.Settings.Tables.Get<town_institute_science>(Longer)!.level_max;
        int perMinute = (alone + 20 * minutes) / minutes;
        Assert.Equal(perMinute * (minutes + 60 * hours), await Chest());
        // A purse holds an hour of just that.
        await Command("add_item", $"{NapPurse}_1");
        Assert.Equal(perMinute * 60,
            (await visitor.Ask(3030, 1020, new backpack_use_item(NapPurse, 1))).Read<backpack_use_item_Return>().item_list.Single().num);
    }

    /// <summary>The card was paid for: what has gathered with it stays after its end. The next chest does without it.</summary>
    [Fact]
    public async Task The_chest_keeps_what_a_month_card_gave()
    {
        const int Day = 24 * 3600;
        running.Clock.Move(Day);
        int alone = await Chest();
        await Command("recharge", $"{PrivilegeCards.Month}");
        int withCard = await Chest();
        Assert.True(withCard > alone);
        running.Clock.Move(40 * Day);
        Assert.Equal(withCard, await Chest());
        Assert.Equal(withCard, (await visitor.Ask(5026, 1020)).Read<AfkReward>().reward_list.Single(entry => entry.id == Goods.Gold).num);
        running.Clock.Move(Day);
        Assert.Equal(alone, await Chest());
    }

    Task<Refusal> Ask(int operation, int building) => Try(Town, operation, new TownUnlockBuilding(building));

    async Task<BuildingObj> Building(int id) =>
        (await visitor.Ask<TownGetInfo>()).building_obj_list.Single(building => building.id == id);

    async Task<int> Chest() => (await visitor.Ask<AfkGetinfo>()).reward_list.Single(entry => entry.id == Goods.Gold).num;

    async Task<int> Gold() => (await visitor.Ask<NetRoleBaseInfo>()).gold;
}
