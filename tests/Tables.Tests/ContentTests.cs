using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;
using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>The game's own data.</summary>
public sealed class ContentTests
{
    static readonly string assets = FindAssets();
    static readonly Content content = new(assets);

    /// <summary>All tables. A test that breaks one reloads it.</summary>
    static readonly TableSet tables = TableSet.FromFolder(assets);

    [Fact]
    public void The_tables_have_no_faults() => Assert.Empty(Validator.Check(TableSet.FromFolder(assets), content));

    [Fact]
    public void Broken_rules_are_reported_by_row()
    {
        Breaks<level>(1103, row => row.round_3 = 7, "level 1103, round_3: there is no LevelConfig 7");
        Breaks<level>(1103, row => row.cat_coin = row.cat_coin[1..],
            "level 1103, cat_coin: needs a pair for each of 5 rounds, counted from 0");
        Breaks<level>(1105, row => (row.round_1, row.round_6) = (row.round_6, row.round_1),
            "level 1105, round 1: only the last round can have a boss");
        Breaks<LevelInfo>(110101, row => row.levelGridList[0].mapGrid = "0_3", "LevelConfig 110101, levelGridList: 0_3 is not on the map");
        Breaks<LevelInfo>(110701, row => row.levelGridList[^1].mapGrid = "7_3",
            "LevelConfig 110701, levelGridList: obstacles block the way to a monster, so the fight may never end");
        Breaks<cat>(1101, row => row.skill_id = row.skill_id[..2],
            "cat 1101, skill_id: must have at least 4 skills, since levels and qualities unlock that many");
        Breaks<skill>(110111, row => row.damage_value = [], "skill 110111, damage_value: needs three pairs");
        Breaks<skill>(110111, row => row.damage_value[0][1] = 4000,
            "skill 110111, des_variable: says 210 for step 2, but the skill does something else");
        Breaks<skill>(110111, row => row.des_lang_id = 20081110,
            "skill 110111, des_lang_id: says 150%, which isn't among its values: 造成自身魔法 150% 的伤害，把一只猫变成奶酪 2 秒。");
        Breaks<skill>(110111, row => row.skill_duration = [3000],
            "skill 110111, skill_duration: must be 0 unless the skill heals over a link (target_condition 7)");
        Breaks<skill>(160211, row => row.target_numbers = [1],
            "skill 160211, target_numbers: must be 0 for a skill that helps, unless it heals over a link (target_condition 7)");
        Breaks<buff>(1202112, row => row.buff_condition = 7,
            "buff 1202112, buff_condition: must not be 7, since skill 120211 only helps, so it never lands a critical hit");
        Breaks<buff>(1602011, row => row.duration = [2500], "skill 160211, des_lang_id: says 2 second, which isn't among its values: Two letters to every cat nearby, [21] mana each. Her normal hits slow attacks by 20% for 2 seconds.");
        Breaks<buff>(1201113, row => row.damage_range = [1],
            "buff 1201113, damage_range: must be empty, since buffs of type 21 go to the skill's targets");
        Breaks<equip>(91202, row => row.level = 4, "equip 91201, level: its group must have each level from 1 to 3 (sundry 211) once");
        Breaks<buff>(91002, row => row.target_type = 2, "equip_skill 4, parameter: gear can't use a buff for friends (target_type 2 or 3)");
        Breaks<equip_skill>(4, row => row.des_variable = [2000],
            "equip_skill 4, des_variable: says 20%, which isn't among its values: A shield of {0} health for 8 seconds");
        Breaks<equip_skill>(1, row => row.des_variable = [1100], "equip_skill 1, des_variable: must be 1000, as in parameter");
        Breaks<buff>(91003, row => row.buff_value = [[1500]],
            "equip_skill 5, des_variable: says 15%, which isn't among its values: {0} physical thorns");
        Breaks<language>(21001, row => row.T_chinese = "钻石", "language 21001, T_chinese: \"钻\" is not used in this language");
        Breaks<language>(1011, row => row.english = "Not enough",
            "language 1011, english: has the placeholders \"\", but the simplified text has \"{0}\"");
        Breaks<sundry>(327, row => row.parameter = [45], "sundry 327: must be 10, 20, 30 or 60, to be shown by the minute");
        Breaks<sundry>(151, row => row.parameter_2 = "bubble", "sundry 151, parameter_2: there is no template bubble");
        Breaks<expedition_event_type>(5, row => row.des_after_3_id = row.des_after_2_id,
            "expedition_event_type 5, des_after_3_id: needs a text of its own: players who said no haven't lost anything");
        Breaks<tower>(3, row => row.id = 30, "tower 30, id: must be 3, since ids can't have gaps");
        Breaks<tower>(12, row => row.star_number = 20, "tower 12, star_number: must be at most 15, since five cats have no room for more");
        Breaks<daily_copy>(1004, row => row.extra_paremeter = [1, 30],
            "daily_copy 1004, extra_paremeter: the second number must be at most 20, since players can't reach more");
        Breaks<effect_type>(12, row => row.effect_parameter = [31],
            "effect_type 12, effect_parameter: effects of type 26 can't apply to 31");
        Breaks<town_institute_science>(1021, row => row.can_surpass = 0,
            "town_institute_science 1021, level_max: the last level needs level 4 of science 1012, which doesn't go that far");
        Breaks<town_building_upgrade>(21003, row => row.upgrade_consume = [[21022, 5], [21002, 5]],
            "town_building_upgrade 21003, upgrade_consume: must be exactly one price");
        Breaks<function_open>(1012, row => row.des_variable = [1], "function_open 1012, des_variable: text 31000 needs 2 numbers, not 1");
        Breaks<monster>(20011, row => row.name = "望望鼠",
            "monster 20011, name: Chinese text must be in the table language, so that all players can read it");
        Breaks<task>(53501, row => row.event_type = 7, "task 53501, event_type: there is no event 7 to count");
        Breaks<task>(51003, row => row.event_type = 4,
            "task 51003, event_type: can't be used for a daily or weekly task, since it is done once and would pay each time");
        Breaks<task>(51003, row => row.event_count_type = 1,
            "task 51003, event_count_type: must be 0 for a daily or weekly task, or what was done before pays each time");
        Breaks<task>(51003, row => row.des_variable = [3], "task 51003, des_variable: must be 2, as in condition");
        Breaks<task>(51003, row => row.task_group = 201,
            "task 52001, task_group: is taken by another list (module_type), whose tasks would wait for these");
        Breaks<task>(50006, row => row.jump = 2021, "task 50006, jump: leads to a feature that is still closed after level 1103");
        Breaks<guide>(3101, row => row.con_id = 1999, "guide 3101, con_id: there is no guide_content 1999");
        Breaks<guide>(3101, row => row.gui_rear = 3103, "guide 3102, id: no step leads here");
        Breaks<guide>(4503, row => (row.gui_type, row.delay) = (2, 0),
            "guide 4503, delay: must be at least 300, or a double tap skips the next step unread");
        Breaks<level>(1102, row => row.plot_before = [110111],
            "level 1102, plot_before: needs a story (des_grpup) of its own: players would miss lines of a shared one");
        Breaks<temple_catgod_lvup>(330, row => row.blessing[1] = [6, 840],
            "temple_catgod_lvup 330, blessing: each blessing needs a value for each attribute of its kind");
        Breaks<temple_catgod_lvup>(330, row => row.blessing[0][0] = 5,
            "temple_catgod_lvup 330, blessing: must follow the preview of level 0: the same blessings, in the same order");
        Breaks<temple_blessing_type>(4, row => row.variable_format = 2,
            "temple_blessing_type 4, variable_format: must be the same as in attribute_type 8");
        Breaks<town_building_upgrade>(31005, row => row.des_id = 34602,
            "town_building_upgrade 31005, des_id: text 34602 needs 3 numbers, not 2");
        Breaks<seven_login>(7, row => row.id = 8, "seven_login 7: the row is missing, but the game needs it");
        Breaks<daily_copy_type>(1, row => row.daily_buy_times = 5,
            "gameplay_manage 2031, ticket_limit: limit, adverts, purchases and price must be 2, 2, 5, 30, as in daily_copy_type 1");
        Breaks<ui_jump>(1011, row => row.name = "TowerPanel", "ui_jump 1011, name: must be heroLevelUpPanel for ui_type 5");
        Breaks<ui_jump>(2011, row => row.selectPos = 0, "ui_jump 2011, selectPos: must be 2 for ui_type 7");
        Breaks<ui_jump>(2021, row => row.functionId = 3010, "ui_jump 2021, functionId: this feature opens before its tab does");
        Breaks<function_open>(1012, row => row.des_variable = [1, 7],
            "function_open 1012, des_variable: must be [1, 6], which is when it opens");
        Breaks<equipment>(41006, row => row.level = 1, "equipment 41006, level: must be 4 for red gear that can't be merged; other gear has at most 3 and needs a row in equipment_synthesis");
        Breaks<equipment_skill>(10, row => row.format = 1, "equipment_skill 10, format: must be the same as in attribute_type 11");
        Breaks<item>(22023, row => row.subclass = 13,
            "item 22023, subclass: must not be 13 (material for artifacts), since no artifact_production uses the item");
        Breaks<recruit_type>(12, row => row.reward_group_weight[3][1] = 90,
            "recruit_type 12, probability_show: shows a chance that no group in reward_group_weight has");
        Breaks<shop_goods>(1010, row => row.goods_content = [[22121, 1]], "item 22127, id: players can't get this item anywhere");
        Breaks<item>(22004, row => row.get_ways = [3041], "item 22004, get_ways: the item isn't found where ui_jump 3041 leads");
        Breaks<item>(22013, row => row.get_ways = [2011], "item 22013, get_ways: the item isn't found where ui_jump 2011 leads");
        Breaks<recharge_price>(1, row => row.price_en = 99,
            "recharge_price 1, id: all its prices must end in 00, since players see only whole units");
        Breaks<new_gift>(1, row => row.reward = [[21001, 1]], "new_gift 1, reward: at least one day must bring a hero, for the cover");
        Breaks<item>(21002, row => row.id = 21099, "item 21002: the row is missing, but the game needs it");
        // With these, players got stuck
        Breaks<arena_robot>(1003, row => row.cat_level = 0, "arena_robot 1003, cat_level: must be from 1 to 100, not 0");
        Breaks<arena_robot>(1003, row => row.cat[0][2] = 0, "arena_robot 1003, cat: there is no cat 0");
        Breaks<town_bounty_probability>(1, row => row.castle_level = 2,
            "town_bounty_probability 1, castle_level: one row must have castle_level 1, for a new castle");
        Breaks<town_bounty_probability>(2, row => row.weight = [[2, 0], [3, 0]],
            "town_bounty_probability 2, weight: at least one weight must be above 0, and none below");
        Breaks<sundry>(401, row => row.parameter = [0], "sundry 401: must be above 0, since time is divided by it");
        Breaks<gameplay_manage>(2013, row => row.ticket_restore = [],
            "gameplay_manage 2013, ticket_restore: must be [-, seconds until cat food comes back]");
        Breaks<expedition_event_content>(601, row => row.type = 1,
            "expedition_event_content 101, type: there is no event of type 6 for expedition level 1, so the first walk would get stuck");
        Breaks<drop_content>(41, row => row.content[0][2] = 0,
            "drop_content 41, content: at least one weight must be above 0, and none below");
        Breaks<recruit_type>(21, row => row.guarantee_content[0][1] = 0,
            "recruit_type 21, guarantee_content: at least one weight must be above 0, and none below");
        Breaks<expedition_event_content>(601, row => row.addition[0][1] = 0,
            "expedition_event_content 601, addition: must have at least one soup, and only weights above 0");
        Breaks<shop_type>(2, row => row.cost = [], "shop_type 2, cost: must have a price if paid_times is above 0");
        Breaks<gameplay_manage>(2015, row => row.purchase_cost = [],
            "gameplay_manage 2015, purchase_cost: must have a price if buy_times is above 0");
        Breaks<stamina>(2, row => row.cost = [], "stamina 2, cost: must have a price, since this row sells stamina for diamonds");
        Breaks<shop_type>(3, row => row.hide = 0, "shop_type 5, id: one row too many: the screen has room for 4");
    }

    /// <summary>
    /// Changes made by hand to a table that the tool writes would be lost at its next run. It only formats the other tables.
    /// </summary>
    [Fact]
    public void The_content_tool_leaves_tables_unchanged()
    {
        var copy = Directory.CreateTempSubdirectory("starstack-tables-").FullName;
        try
        {
            string[] files = [Path.Combine("art", "aliases.json"),
                .. Directory.EnumerateFiles(Path.Combine(assets, "config"), "*", SearchOption.AllDirectories)
                    .Select(file => Path.GetRelativePath(assets, file))];
            foreach (var file in files)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(copy, file))!);
                File.Copy(Path.Combine(assets, file), Path.Combine(copy, file));
            }
            Assembly.Load("Starstack.Content").EntryPoint!.Invoke(null, [new[] { copy }]);
            Assert.All(files, file =>
                Assert.True(File.ReadAllText(Path.Combine(assets, file)) == File.ReadAllText(Path.Combine(copy, file)), file));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    [Fact]
    public void Texts_named_in_code_exist()
    {
        // Each file has its texts as constants, and shows them by these calls.
        var named = from file in Directory.EnumerateFiles(Path.Combine(assets, "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
                    let code = File.ReadAllText(file)
                    from Match call in Regex.Matches(code, @"\b(?:Text\(|Named\(|ShowTip\(|Say\([^,;]+, )([A-Z]\w*)[,)]")
                    let constant = Regex.Match(code, $@"\b{call.Groups[1].Value} = (\d+)\b")
                    where constant.Success
                    select (Where: $"{Path.GetFileName(file)}: {constant.Value}", Text: int.Parse(constant.Groups[1].Value));
        Assert.InRange(named.Count(), 150, int.MaxValue); // or the search no longer finds any
        Assert.DoesNotContain(named, text => tables.Get<language>(text.Text) == null);
        // The texts by which src/Tables/Rules tells players why they can't do something
        Assert.DoesNotContain(new[] { 1011, 2037, 2038, 3001, 3003, 3004, 3045, 3111, 3524, 3526, 3530, 3549, 3557, 3571, 3572 }, id =>
            tables.Get<language>(id) == null);
    }

    [Fact]
    public void Badges_named_in_templates_exist()
    {
        var lit = Regex.Matches(File.ReadAllText(Path.Combine(assets, "..", "src", "Game", "Ui", "RedConfig.cs")), "\"(.+?)\"")
            .Select(path => path.Groups[1].Value).ToHashSet();
        var named = from file in Directory.EnumerateFiles(Path.Combine(assets, "prefab"), "*.xml", SearchOption.AllDirectories)
                    from Match badge in Regex.Matches(File.ReadAllText(file), @"\b(?:Path|badge)=""([^""{]+)""")
                    select badge.Groups[1].Value;
        Assert.Empty(named.Except(lit));
    }

    [Fact]
    public void The_table_reader_and_the_JSON_serializer_agree()
    {
        foreach (var kind in TableKind.All)
        {
            var text = File.ReadAllText(Path.Combine(assets, "config", "json", kind.File + ".json"));
            var expected = (ITable)JsonSerializer.Deserialize(text, kind.Type, Json.Options)!;
            Assert.Equal(expected.Rows.Select(Json.Write), tables.Find(kind.Type)!.Rows.Select(Json.Write));
        }
    }

    static void Breaks<T>(int id, Action<T> change, string fault) where T : Table<T>, new()
    {
        tables.Load<T>(); // the old rows are already indexed by their ids
        change(tables.All<T>().First(row => row.id == id));
        Assert.Contains(fault, Validator.Check(tables, content));
        tables.Load<T>();
    }

    static string FindAssets()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(at.FullName, "assets", "config"))) at = at.Parent!;
        return Path.Combine(at.FullName, "assets");
    }
}
