using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Equipment and treasures in the player's hands, with a real server behind the screens.</summary>
public sealed class GearTests : IDisposable
{
    const int Weapon = 1, Club = 41002, Sword = 41003, Lamp = 50203, Conch = 50303, Scroll = 22011;

    readonly OnlineGame online = new();

    public GearTests()
    {
        online.SignIn("smith");
        online.Command("pass_level", "1206");
        online.Command("open_function", "");
    }

    static Dictionary<long, EquipmentObj> Pieces => Player.equipmentInfo.equipment_obj_list;
    static ArtifactInfoData Artifacts => Player.artifactInfo;

    public void Dispose() => online.Dispose();

    List<long> Get(int goods, int count = 1)
    {
        online.Command("add_item", $"{goods}_{count}");
        return [.. Pieces.Values.Where(piece => piece.id == goods).Select(piece => piece.uid),
            .. Artifacts.artifact_obj_list.Values.Where(artifact => artifact.id == goods).Select(artifact => artifact.uid)];
    }

    void Tap(ScreenPart screen, string path)
    {
        online.Game.Tap(screen.FindGo(path));
        online.Settle();
    }

    /// <summary>The path to the button in a piece's row, in the list of what a hero could wear.</summary>
    static string RowOf(int piece)
    {
        var rows = GameUIManager.Get<HeroLevelEquipPanel>()!.FindGo("noEquipList/Viewport/Content").Children;
        return $"noEquipList/Viewport/Content/{rows.First(row => row.Active && row.TextAt("names/txtWeaponName") == GameHelp.GetItemName(piece)).Name}/btnEquip";
    }

    static (long, long) Worn => (GameHelp.GetHeroEquipmentUid(Ginger, Weapon), GameHelp.GetHeroEquipmentUid(Bucket, Weapon));

    HeroLevelEquipPanel OpenWeapons()
    {
        GameUIManager.Open(UIModule.HeroLevelEquipPanel, new HeroLevelEquipPanel.OpenData(0, Ginger, EquipmentType.Weapon));
        online.Game.Run(0.5);
        return GameUIManager.Get<HeroLevelEquipPanel>()!;
    }

    [Fact]
    public void Two_heroes_exchange_what_they_wear()
    {
        var (club, sword) = (Get(Club)[0], Get(Sword)[0]);
        Net.SendEquipmentEquip(Ginger, Weapon, club);
        Net.SendEquipmentEquip(Bucket, Weapon, sword);
        online.Settle();
        var screen = OpenWeapons();
        var row = screen.FindGo(RowOf(Sword));
        // Pressed twice, before anything is answered; a heartbeat may be on its way.
        int before = GameNetWork.instance.Unanswered;
        foreach (var _ in "12") row.Get<Button>()!.Clicked.Raise();
        Assert.Equal(before + 4, GameNetWork.instance.Unanswered);
        online.Settle();
        Assert.Equal((sword, club), Worn);
        // While pieces fly nothing can be pressed.
        screen.FindButton("equipInfoItem/worn/btnEquip").Clicked.Raise();
        online.Game.Run(1);
        Assert.Equal((sword, club), Worn);
        Tap(screen, "equipInfoItem/worn/btnEquip");
        Assert.Equal((0, club), Worn);
        online.SignOut();
        online.SignIn("smith");
        Assert.Equal((0, club), Worn);
    }

    /// <summary>Otherwise the next hero who is improved would seem to have become weaker.</summary>
    [Fact]
    public void Gear_taken_from_the_line_up_tells_of_the_loss_at_once()
    {
        Net.SendEquipmentEquip(Bucket, Weapon, Get(Sword)[0]);
        online.Settle();
        State.fightCatIds = [Bucket];
        Town.CalCurrentFireNum();
        float before = Town.firecurrentTotalNum;
        Tap(OpenWeapons(), RowOf(Sword));
        // Told already: the text itself may be gone by now.
        Assert.True(Town.firecurrentTotalNum < before);
    }

    /// <summary>
    /// The game doesn't know that another hero wears the sword. When the server refuses it, the club has already been taken off,
    /// and lies with the others.
    /// </summary>
    [Fact]
    public void A_refused_exchange_loses_nothing()
    {
        var (club, sword) = (Get(Club)[0], Get(Sword)[0]);
        Net.SendEquipmentEquip(Ginger, Weapon, club);
        online.Settle();
        Net.SendEquipmentEquip(Bucket, Weapon, sword, isShown: true);
        online.Settle();
        var screen = OpenWeapons();
        Tap(screen, RowOf(Sword));
        Assert.Equal((0, 0), Worn);
        Tap(screen, RowOf(Club));
        Assert.Equal((club, 0), Worn);
        Assert.Equal(2, Pieces.Count);
    }

    /// <summary>Players who own nothing but boots reach them either way.</summary>
    [Fact]
    public void Arrows_cycle_through_all_gear_slots()
    {
        Get(44003);
        var screen = OpenWeapons();
        Assert.Equal("00100", Lists("btnRight"));
        Assert.Equal("01000", Lists("btnLeft"));

        // Whether there is anything in each list that an arrow leads to
        string Lists(string arrow) => string.Concat(Enumerable.Range(0, 5).Select(step =>
        {
            Tap(screen, arrow);
            return screen.FindGo("txtTip").Active ? 0 : 1;
        }));
    }

    /// <summary>Scrolls go first. Pieces are worth 30, 100 and 300; the sword needs 300, the axe (41004) 900.</summary>
    [Theory]
    [InlineData(Sword, 99, "", "30 scrolls")]
    [InlineData(Sword, 5, "41003 3", "5 scrolls 100 100 100")]
    [InlineData(Sword, 20, "41002 9", "20 scrolls 30 30 30 30")]
    [InlineData(Sword, 0, "41002 2 41003 3", "30 30 100 100 100")]
    [InlineData(Sword, 0, "41004 9", null)]
    [InlineData(Sword, 20, "41002 3", null)]
    [InlineData(41004, 0, "41004 3", "300 300 300")]
    [InlineData(41006, 999, "", null)]
    public void Cheap_gear_is_fed_first(int target, int scrolls, string food, string? expected)
    {
        if (scrolls > 0) Get(Scroll, scrolls);
        Assert.Equal(expected, Words(EquipmentHelp.GetOneEquipmentMaterials(new() { uid = 9999, id = target }, Lying(food))));
    }

    /// <summary>Even a single missing point of experience takes another scroll or piece.</summary>
    [Theory]
    [InlineData(201, 5, 210, "3 scrolls")]
    [InlineData(201, 2, 210, "2 scrolls 210")]
    [InlineData(50, 2, 90, "90")]
    [InlineData(50, 2, 100, "1 scrolls")]
    public void A_piece_replaces_the_last_scroll_only_if_it_wastes_less(int need, int scrolls, int worth, string expected)
    {
        Get(Scroll, scrolls);
        Rows.Put(new sundry { id = 372, parameter_3 = [[100, Scroll]] });
        Rows.Put(new equipment { id = Club, group = 1, self_exp = worth }, new equipment { id = Sword, group = 1, level_need_exp = need });
        Assert.Equal(expected,
            Words(EquipmentHelp.GetOneEquipmentMaterials(new() { uid = 1, id = Sword }, [new() { uid = 2, id = Club }])));
    }

    /// <summary>Clubs are worth 30 and need 100, swords 100 and 300, axes 300 and 900; a scroll is worth 10.</summary>
    [Theory]
    [InlineData(16, "41002 1 41003 1", "10 scrolls")] // six scrolls are no use for the sword
    [InlineData(5, "41002 3", "5 scrolls 30 30")]
    [InlineData(0, "41002 3 41003 2", "30", "100")] // the last club finds no food
    [InlineData(0, "41004 1 41003 1", "100")]
    public void Batch_upgrades_share_one_stock(int scrolls, string food, params string[] expected)
    {
        if (scrolls > 0) Get(Scroll, scrolls);
        Assert.Equal(expected, EquipmentHelp.GetAllBatchEquipmentMaterials(Lying(food)).Select(Words));
    }

    [Fact]
    public void Each_piece_is_fed_with_what_its_row_names()
    {
        Get(Scroll, 9);
        Get(Goods.RefiningCrystal, 9);
        Rows.Put(new sundry { id = 372, parameter_3 = [[100, Scroll], [50, Goods.RefiningCrystal]] });
        Rows.Put(new equipment { id = Club, group = 1, level_need_exp = 200 },
            new equipment { id = Sword, group = 1, level_need_exp = 400 });
        Rows.Put(new equipment_synthesis { id = Club, item_consume_2 = [[Scroll]] },
            new equipment_synthesis { id = Sword, item_consume_2 = [[Goods.RefiningCrystal]] });
        Assert.Equal(["2 scrolls", "8 scrolls"], EquipmentHelp.GetAllBatchEquipmentMaterials(Lying("41002 1 41003 1")).Select(Words));
    }

    static List<EquipmentObj> Lying(string food)
    {
        List<EquipmentObj> pieces = [];
        var words = food.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray();
        for (int i = 0; i < words.Length; i += 2)
            pieces.AddRange(Enumerable.Range(1, words[i + 1]).Select(n => new EquipmentObj { uid = i * 100 + n, id = words[i], lv = 1 }));
        return pieces;
    }

    static string? Words(EquipmentMaterial? proposal) => proposal == null ? null : string.Join(' ',
        [.. proposal.Scrolls > 0 ? [$"{proposal.Scrolls} scrolls"] : Array.Empty<string>(),
            .. proposal.SupplementaryEquipmentObjList.Select(piece => $"{equipment.Get(piece.id)!.self_exp}")]);

    /// <summary>
    /// The result is what the workshop promises, including the scrolls paid back for the levels of pieces that are used up.
    /// </summary>
    [Fact]
    public void Workshop_result_is_as_shown()
    {
        Get(Goods.Gold, 100_000);
        Get(Scroll, 9);
        var swords = Get(Sword, 4);
        for (int i = 0; i < 2; i++) Net.SendEquipmentStrengthen(swords[1]);
        Net.SendEquipmentLock(swords[3], true);
        Net.SendEquipmentEquip(Ginger, Weapon, swords[0]);
        online.Settle();
        State.fightCatIds = [Ginger];
        GameUIManager.Open(UIModule.MainlevelsUI);
        var power = GameUIManager.Get<MainlevelsUI>()!.FindTextMeshPro("mid/bg/FireBG/FireBGText").Text;
        GameUIManager.Open(UIModule.HeroEquipmentWorkshopPanel, new HeroEquipmentWorkshopPanel.OpenData(swords[0], Ginger));
        online.Game.Run(0.5);
        var screen = GameUIManager.Get<HeroEquipmentWorkshopPanel>()!;
        // 7 scrolls and two swords are too little, and the third one is locked.
        Assert.Equal("0/300", screen.FindTextMeshPro("feeding/synthesisProgress/text").Text);
        Tap(screen, "buttons/btnSynthetic");
        Assert.Equal(4, Pieces.Count);
        // A better piece isn't used up unless it is asked for.
        Get(41005);
        Tap(screen, "buttons/btnSelectAll");
        Assert.Equal("270/300", screen.FindTextMeshPro("feeding/synthesisProgress/text").Text);
        Get(Club, 2);
        Tap(screen, "buttons/btnSelectAll");
        Assert.Equal("330/300", screen.FindTextMeshPro("feeding/synthesisProgress/text").Text);
        Assert.Equal("5", screen.FindTextMeshPro("feeding/refund/txtRefundMaterialsNum").Text);
        online.Game.Tap(screen.FindGo("buttons/btnSynthetic"));
        // The message about the line-up's gain doesn't stay over the workshop's buttons.
        online.Until(() => GameUIManager.isVisible(UIModule.FireTextPanel));
        Assert.True(GameUIManager.isVisible(UIModule.EquipmentSynthesizeSuccessPanel));
        Assert.NotEqual(power, GameUIManager.Get<MainlevelsUI>()!.FindTextMeshPro("mid/bg/FireBG/FireBGText").Text);
        GameUIManager.Close(UIModule.EquipmentSynthesizeSuccessPanel);
        Assert.False(GameUIManager.isVisible(UIModule.FireTextPanel));
        online.Settle();
        Assert.Equal([(swords[0], 41004, Ginger), (swords[3], Sword, 0)],
            Pieces.Values.Where(piece => piece.id != 41005).Select(piece => (piece.uid, piece.id, piece.hero_id)));
        Assert.Equal(3, Pieces.Count);
        Assert.Equal(5, GameHelp.GetPropNum(Scroll));
    }

    /// <summary>Bucket, or nobody, has the line-up's old sword. The line-up has been weaker since, but not by this.</summary>
    [Theory, InlineData(Bucket), InlineData(0)]
    public void Better_gear_outside_the_line_up_does_not_tell_of_an_older_loss(int wearer)
    {
        Get(Goods.Gold, 100_000);
        var swords = Get(Sword, 4);
        Net.SendEquipmentEquip(Ginger, Weapon, swords[0]);
        online.Settle();
        State.fightCatIds = [Ginger, 0];
        Town.CalCurrentFireNum();
        Net.SendEquipmentUnEquip(Weapon, Ginger);
        if (wearer != 0) Net.SendEquipmentEquip(wearer, Weapon, swords[0]);
        online.Settle();
        GameUIManager.Open(UIModule.HeroEquipmentWorkshopPanel, new HeroEquipmentWorkshopPanel.OpenData(swords[0], wearer));
        online.Game.Run(0.5);
        online.Game.Tap(GameUIManager.Get<HeroEquipmentWorkshopPanel>()!.FindGo("buttons/btnSynthetic"));
        online.Until(() => GameUIManager.isVisible(UIModule.EquipmentSynthesizeSuccessPanel));
        Assert.False(GameUIManager.isVisible(UIModule.FireTextPanel));
    }

    /// <summary>A cat fights with all that the hero's screen counts: what it wears, and the treasures in their slots.</summary>
    [Fact]
    public void Gear_counts_in_fights_as_the_hero_screen_says()
    {
        AttributesType[] all = [AttributesType.atk, AttributesType.maxHp, AttributesType.critRate, AttributesType.vampireRate,
            AttributesType.evasionRate, AttributesType.damageIncrease, AttributesType.damageReduction];
        var bare = Strength();
        foreach (int piece in (int[])[41005, 43005]) Net.SendEquipmentEquip(Ginger, equipment.Get(piece)!.group, Get(piece)[0]);
        Net.SendArtifactFormationUp(Get(50205)[0], 1);
        online.Settle();
        var dressed = Strength();
        Assert.All(dressed.Screen.Zip(bare.Screen), pair => Assert.True(pair.First > pair.Second));
        for (int i = 0; i < all.Length; i++)
        {
            float rounding = all[i] is AttributesType.atk or AttributesType.maxHp ? 1.5f : 0.0001f;
            Assert.Equal(dressed.Screen[i] - bare.Screen[i], dressed.Fight[i] - bare.Fight[i], rounding);
        }

        (float[] Screen, float[] Fight) Strength()
        {
            State.SetWorldState(WorldState.War);
            var unit = new CatEntity(cat.Get(Ginger)!, 1).entityInfo;
            float[] fight = [.. all.Select(attribute => unit.GetEntityAttribute(attribute))];
            State.SetWorldState(WorldState.MainCity);
            var hero = AttributeManager.Of(Ginger);
            return ([.. all.Select(attribute => hero[attribute])], fight);
        }
    }

    [Fact]
    public void Treasures_are_chosen_by_taps_and_exchanged_by_dragging()
    {
        Get(Goods.Gold, 1_000_000);
        var lamps = Get(Lamp, 4);
        Get(Conch);
        Net.SendArtifactFormationUp(lamps[0], 1);
        Net.SendArtifactLock(lamps[3], true);
        online.Settle();
        GameUIManager.Open(UIModule.ArtifactPanel, new ArtifactPanel.OpenData(ArtifactPanelType.SynthesisPanelType, 0));
        online.Game.Run(0.5);
        var screen = GameUIManager.Get<ArtifactPanel>()!;
        void Choose(int entry) => Tap(screen, $"CraftingMid/artifactScrollView/Viewport/Content/{entry}");

        Choose(4); // the conch, which another kind pushes aside
        Choose(1);
        Choose(0); // in use: it can only be the first
        Choose(3); // locked: the same
        Assert.Equal("100", Filled(screen));
        Choose(2);
        online.Game.Drag(screen.FindGo("synthesis/place0"), screen.FindGo("synthesis/place2"));
        Assert.Equal("011", Filled(screen));
        Choose(0);
        Assert.Equal("111", Filled(screen));
        online.Game.Drag(screen.FindGo("synthesis/place0"), screen.FindGo("synthesis/place1")); // it would be used up
        online.Game.Drag(screen.FindGo("synthesis/place2"), screen.FindGo("synthesis/place1"));
        Tap(screen, "synthesis/btnSynthetic");
        Assert.Equal([(lamps[0], 50204), (lamps[3], Lamp)],
            Artifacts.artifact_obj_list.Values.Where(artifact => artifact.id != Conch).Select(artifact => (artifact.uid, artifact.id)));
        Assert.True(BagManger.isUpFire(lamps[0]));
        Assert.True(GameUIManager.isVisible(UIModule.ArtifactInfoPanel));
    }

    static string Filled(ArtifactPanel screen) =>
        string.Concat(Enumerable.Range(0, 3).Select(place => screen.FindGo($"synthesis/place{place}/slot/worn").Active ? 1 : 0));

    [Fact]
    public void Refining_waits_for_pending_answers()
    {
        const int LampOfTwoLines = 50204;
        Get(Goods.RefiningCrystal, 1000);
        var lamps = Get(LampOfTwoLines, 2);
        GameUIManager.Open(UIModule.ArtifactPanel, new ArtifactPanel.OpenData(ArtifactPanelType.RefinePanelType, lamps[0]));
        online.Game.Run(0.5);
        var screen = GameUIManager.Get<ArtifactPanel>()!;
        var lamp = Artifacts.artifact_obj_list[lamps[0]];
        // All before the first answer.
        void Press(params string[] paths)
        {
            foreach (string path in paths) online.Game.Stage.Input.Click(screen.FindGo(path));
            online.Settle();
            lamp = Artifacts.artifact_obj_list[lamps[0]];
        }
        int[] Lines() => [.. lamp.attr_obj_list.Select(line => line.value)];
        int[] old = Lines();

        Press("refining/leftAttribute/old/btnUnlock", "refining/btnRefine"); // its price has just risen
        Assert.Empty(lamp.wash_obj_list);
        Press("refining/leftAttribute/old/btnUnlock");
        Press("refining/btnRefine");
        Press("refining/btnRefine", "CraftingMid/artifactScrollView/Viewport/Content/1",
            "CraftingMid/artifactScrollView/Viewport/Content/0", "refining/btnRefineReplace"); // the player hasn't seen the new lines
        Assert.Equal(old, Lines());
        Press("refining/btnRefineReplace");
        Assert.NotEqual(old, Lines());
    }
}
