using System.Text.RegularExpressions;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The connection breaks when the server has done what it was asked for, but the game hasn't heard yet.</summary>
public sealed class LostAnswerTests : IDisposable
{
    const int Sword = 41002, Shard = 22021, GoldMine = 21, MotherCard = 103001;

    static readonly Regex Moment = new(@".*_time(stamp)?: .*\n");

    readonly OnlineGame online = new();

    public LostAnswerTests() => online.SignIn("cats");

    public void Dispose() => online.Dispose();

    /// <summary>What the game knows of its player, by topic.</summary>
    Dictionary<string, string> Known()
    {
        var known = new Dictionary<string, object?>
        {
            ["role"] = (Player.PlayerName, Player.roleInfo, Player.playerExp.Lv, Player.playerExp.TeamExperience),
            ["heroes"] = Player.heroListInfo, ["line-ups"] = State.fireIDs,
            ["items"] = item.All.ToDictionary(row => row.id, row => GameHelp.GetPropNum(row.id)),
            ["artifacts"] = Player.artifactInfo,
            ["equipment"] = Player.equipmentInfo.equipment_obj_list.OrderBy(piece => piece.Key).ToList(),
            ["tasks"] = (Player.taskCurrentProcess.OrderBy(task => task.Key).ToList(), Player.allTaskIsFinish.Order().ToList(),
                TowerData.Instance.taskTypePoint),
            ["levels"] = (Levels.finishLevelId, Levels.sweetTimes, Levels.treasureBoxList.Union(Player.receivedBoxList).ToList()),
            ["copies"] = Player.dailyCopyInfo, ["tower"] = TowerData.Instance.TowerMainData, ["trials"] = Player.templeTrialsInfo,
            ["arena"] = Arena.NetArenaInfo, ["temple"] = (Player.blessAllCount, Player.templeCatDatas),
            ["town"] = Town.AllBuildingObj.Values.Select(house => (house.id, house.lv)).ToList(),
            ["research"] = (Player.techInProgressId, Player.mainCityTechAttributes),
            ["shop"] = (Player.shopBaseData, Player.newbieGiftGetInfo, Player.rechargeShopData),
            ["doors"] = Player.lotteryDatas, ["cards"] = Town.privilege_card_obj_list,
            ["gifts"] = (Player.sevenloginGetInfo, Town.thousandDrawInfo, Player.onlineRewardInfo.rewardId),
            ["nap"] = OfflineRewardManager.Instance.afkGetinfo,
            ["mail"] = Player.emailList, ["goals"] = Player.rankRewardDataDictionary,
        };
        return known.ToDictionary(topic => topic.Key, topic => Moment.Replace(ObjectDump.FormatObjectForLog(topic.Value), ""));
    }

    [Fact]
    public void Reconnecting_tells_the_game_what_the_server_has_done()
    {
        online.Command("pass_level", "1310");
        online.Command("pass_tower", "6");
        online.Command("open_function", "");
        foreach (int goods in new[]
        {
            Goods.Diamonds, Goods.Gold, Goods.Stone, Goods.BlessingPoints, Goods.HeroExperience, 22002, 22005, Shard,
        })
            online.Command("add_item", $"{goods}_50000");
        online.Command("add_item", $"{Sword}_1");
        online.Command("recharge", $"{MotherCard}");
        online.Command("recharge", $"{MoneyGoods.StarterPack}");
        online.Command("town_set_building", "11_5");
        online.Command("town_set_building", "31_3");
        online.Command("add_online_time", "4000");
        var before = Known();

        Net.SendHeroExp(Ginger, 3000);
        Net.SendHeroLvUp(Ginger);
        Net.Hero_Down_queue(1, 2);
        Net.SendEquipmentEquip(Ginger, 1, Player.equipmentInfo.equipment_obj_list.Keys.Single());
        Net.SendArtifactProduct(1, new(Shard, 1), new(Shard, 2));
        Net.SendRecruitDraw(11, DrawPayment.Free, several: false);
        Net.SendCollectTask(Player.curMainTaskData.key);
        Net.SendTreasureBox(111);
        Net.SendLevelQuickPassLevel(1101, 1, 1);
        Net.SendDaiyCopyBuytimes(1, BuyWith.Diamonds);
        Net.SendTowerReward(5);
        Net.SendTempleTrialsBuyTicket(BuyWith.Diamonds);
        PvpManager.instance.pvpNet.SendArenaBuyTickets(BuyWith.Diamonds);
        Net.SendTempleLvUp(1, 2);
        Net.SendTownUnlockBuilding(GoldMine);
        Net.SendTownInstituteUpgrade(1011, []);
        Net.SendShopCollectDailyReward();
        Net.SendNewbieGiftCollect(1);
        Net.SendPrivilegeCardGetReward(MotherCard);
        Player.TakeFirstDay(1);
        Town.ThousandDrawsReciveReward();
        Net.SendOnlineRewardCollectReward([1]);
        OfflineRewardManager.Instance.BuyQuickly(withDiamonds: true);
        Net.SendCollectAllEmail();
        Net.SendCollectRankRewardInfo(101);
        online.Server.Hold(Protocol.Role.proto_mod, Protocol.Role.proto_role_change_name);
        Net.SendRoleChangeName("Whiskers");
        // The game stands still meanwhile, so it hears no answers.
        Assert.True(SpinWait.SpinUntil(() => online.Server.HeldBack.Length > 0, TimeSpan.FromSeconds(120)));
        int starts = online.Starts;
        GameNetWork.instance.NetConnect(isConnectAgain: true);
        online.Until(() => online.Starts > starts);
        online.Settle();
        var there = Known();

        online.Restart();
        online.SignIn("cats");
        online.Settle();
        var restarted = Known();
        Assert.Empty(restarted.Where(topic => topic.Value == before[topic.Key]).Select(topic => topic.Key));
        Assert.All(restarted, topic => Assert.Equal(topic.Value, there[topic.Key]));
    }
}
