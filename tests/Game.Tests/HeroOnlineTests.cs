using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Heroes as game and server know them.</summary>
public sealed class HeroOnlineTests : IDisposable
{
    readonly OnlineGame online = new();

    public HeroOnlineTests() => online.SignIn("cats");

    public void Dispose() => online.Dispose();

    [Fact]
    public void Game_and_server_agree_on_power()
    {
        online.Command("pass_level", "1107");
        foreach (int goods in new[] { Goods.Gold, 22002, 31101, Goods.HeroExperience }) online.Command("add_item", $"{goods}_100000");
        Net.SendHeroExp(Ginger, 5000);
        for (int level = 1; level < 10; level++) Net.SendHeroLvUp(Ginger);
        for (int step = 1; step < 4; step++) Net.SendHeroQualityUp(Ginger);
        online.Settle();
        foreach (int piece in equipment.All.Where(row => item.Get(row.id)!.quality == 5).Select(row => row.id))
            online.Command("add_item", $"{piece}_1");
        foreach (var (slot, pieces) in Player.GetTypeEquipmentInfo())
            Net.SendEquipmentEquip(slot == EquipmentType.Boots ? Bucket : Ginger, (int)slot, pieces[0].uid);
        online.Settle();

        Assert.Equal((10, 4), (Player.GetHeroInfo(Ginger).lv, Player.GetHeroInfo(Ginger).quality));
        Assert.All([Ginger, Bucket, Inky], hero =>
        {
            Net.SendGetHeroAttrInfo(hero);
            online.Settle();
            Assert.Equal(Goods.Rounded(AttributeManager.GetHeroCombatPower(hero)), Town.heroHetAttrInfo.power);
        });
    }

    /// <summary>A piece is worn by one hero at a time, in the slot that it fits. A piece that is replaced can be worn by others.</summary>
    [Fact]
    public void Worn_gear_is_kept_after_signing_in_again()
    {
        online.Command("pass_level", "1107");
        foreach (int piece in new[] { 41002, 41003, 42002 }) online.Command("add_item", $"{piece}_1");
        long Uid(int piece) => Player.equipmentInfo.equipment_obj_list.Values.Single(one => one.id == piece).uid;
        var (poor, better, gloves) = (Uid(41002), Uid(41003), Uid(42002));
        Net.SendEquipmentEquip(Ginger, 1, poor);
        Net.SendEquipmentEquip(Ginger, 1, better);
        Net.SendEquipmentEquip(Bucket, 1, better); // Ginger has it
        Net.SendEquipmentEquip(Bucket, 1, gloves); // no weapon
        Net.SendEquipmentEquip(Inky, 1, poor);
        Net.SendEquipmentEquip(Inky, 2, gloves);
        Net.SendEquipmentUnEquip(2, Inky);
        online.Settle();
        online.SignOut();
        online.SignIn("cats");
        Assert.Equal([Inky, Ginger, 0], new[] { poor, better, gloves }.Select(uid => Player.equipmentInfo.equipment_obj_list[uid].hero_id));
        Assert.Equal((better, 0), (GameHelp.GetHeroEquipmentUid(Ginger, 1), GameHelp.GetHeroEquipmentUid(Inky, 2)));
    }

    /// <summary>Players can choose a line-up for the tower alone. The next account still climbs with line-up 1.</summary>
    [Fact]
    public void Tower_stars_go_to_the_tower_line_up()
    {
        const int Second = 2;
        // The second line-up has no hero in its first place.
        HeroQueues.Select(Second - 1);
        HeroQueues.Place(0, 0);
        HeroQueues.Select(0);
        GameUIManager.Open(UIModule.TowerChalleng, tower.Get(1));
        online.Game.Run(0.5);
        online.Game.Tap(GameUIManager.Get<TowerChalleng>()!.FindGo($"entry/lineUps/numbers/number{Second}"));
        online.Settle();
        Assert.False(FirstGetsStars());
        online.SignOut();
        online.SignIn("dogs");
        Assert.True(FirstGetsStars());

        static bool FirstGetsStars()
        {
            GameUIManager.Open(UIModule.TowerUpStartPanel);
            return GameUIManager.Get<TowerUpStartPanel>()!.FindGo("bg/cats/cat1").Active;
        }
    }
}
