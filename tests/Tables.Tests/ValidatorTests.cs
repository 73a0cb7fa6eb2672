using Xunit;

namespace Starstack.Tables.Tests;

public sealed class ValidatorTests : IDisposable
{
    readonly string assets = Directory.CreateTempSubdirectory("starstack-tables").FullName;

    public void Dispose() => Directory.Delete(assets, true);

    void Write(string path, string text)
    {
        var file = Path.Combine(assets, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    void Table(string name, string rows) => Write($"config/json/{name}.json", $$"""{"version":"1","datas":[{{rows}}]}""");

    IReadOnlyList<string> Check() => Validator.Check(TableSet.FromFolder(assets), new Content(assets), isWhole: false);

    [Theory]
    [InlineData("""{"id":1,"type":1,"parameter":[9,5],"format":1}""", "equip_skill 1, parameter: there is no attribute_type 9")]
    [InlineData("""{"id":1,"type":2,"parameter":[9],"format":1}""", "equip_skill 1, parameter: there is no buff 9")]
    [InlineData("""{"id":1,"type":1,"parameter":[7,5],"format":3}""", "equip_skill 1, format: must be from 1 to 2, not 3")]
    [InlineData("""{"id":1,"type":1,"format":1}""", "equip_skill 1, parameter: empty")]
    [InlineData("""{"id":1,"type":1,"parameter":[7,5],"format":1,"des":null}""", "equip_skill 1, des: null")]
    [InlineData("""{"id":1,"type":1,"parameter":[7,5],"format":1,"des_langId":4}""", "equip_skill 1, des_langId: there is no language 4")]
    [InlineData("""{"id":1,"type":1,"parameter":[7,5],"format":1},{"id":1,"type":1,"parameter":[7,5],"format":1}""", "equip_skill 1: two rows have this id; only the first is used")]
    [InlineData("", "equip_skill: the table is empty")]
    [InlineData("""{"id":1,"type":1,"parameter":[7,5],"format":1}""", null)]
    public void A_fault_names_table_row_and_column(string rows, string? fault)
    {
        Table("equip_skill", rows);
        Table("attribute_type", """{"id":7,"lang_id":3,"format":1}""");
        Table("buff", """{"id":8,"buff_type":1}""");
        Table("language", """{"id":3,"chinese":"攻击","T_chinese":"攻擊","english":"Attack"}""");
        Table("sensitive_words", ""); // the only one that may be empty
        Assert.Equal(fault == null ? [] : [fault], Check());
    }

    [Theory]
    [InlineData(12001, "{0} 级解锁", "{0} 級解锁", "Opens at {0}", "T_chinese: \"锁\" is not used in this language")]
    [InlineData(12001, "以后再来", "以后再來", "Come back", "T_chinese: \"后\" is not used in this language")]
    [InlineData(12001, "看视频", "看視頻", "Watch", "T_chinese: \"視頻\" is not used in Taiwan")]
    [InlineData(12001, "開始", "開始", "Start", "chinese: \"開\" is not used in this language")]
    [InlineData(12001, "开始", "開始", "开始", "english: \"开始\" is not used in this language")]
    [InlineData(12001, "{0} 打 {1}", "{0} 打 {1}", "{0} hits",
        "english: has the placeholders \"{0}\", but the simplified text has \"{0} {1}\"")]
    [InlineData(12001, "<color=red>痛</color>", "<color=red>痛</color>", "<color=red>Ouch", "english: <color> has no matching tag")]
    [InlineData(12001, "和“他”", "和“他”", "With him", "T_chinese: quotes must be 「」")]
    [InlineData(12001, "好,走!", "好，走！", "Off we go!", "chinese: punctuation after a Chinese character must be full-width")]
    [InlineData(12001, "{0} 只<b>猛犸</b>，[21]%", "{0} 隻<b>猛獁</b>，[21]%", "[21]% <sprite=1> of {0} <b>{0:mammoth|mammoths}</b>", null)]
    public void Texts_suit_their_language_and_match_each_other(int id, string simplified, string traditional, string english, string? fault)
    {
        Table("language", $$"""{"id":{{id}},"chinese":"{{simplified}}","T_chinese":"{{traditional}}","english":"{{english}}"}""");
        Assert.Equal(fault == null ? [] : [$"language {id}, {fault}"], Check());
    }

    [Theory]
    [InlineData(20, "daily_sign_in 1, reward: must be more than 20, the price of a missed day")]
    [InlineData(19, null)]
    public void Making_up_a_missed_day_must_bring_more_than_it_costs(int price, string? fault)
    {
        Table("daily_sign_in", """{"id":1,"reward":[[21001,20]]}""");
        Table("sundry", $$"""{"id":511,"parameter_3":[[21001,{{price}}]]}""");
        Assert.Equal(fault == null ? [] : [fault], Check().Where(line => line.StartsWith("daily_sign_in 1, reward: must")));
    }

    [Theory]
    [InlineData("config/atkData/20011.json", """{"skilType": 1}""")]
    [InlineData("config/atkData/20011.json", """{"atkType": 1 "skillType": 1}""")]
    [InlineData("config/atkData/20011.json", "null")]
    [InlineData("config/atkData/mice/20011.json", "{}")]
    [InlineData("art/cast/cast.json", """{"pest": {} "mouse": {}}""")]
    public void A_fault_in_a_file_names_the_file(string file, string text)
    {
        Write(file, text);
        Assert.StartsWith($"{Path.Combine(file.Split('/'))}: ", Assert.Single(Check()));
    }

    [Fact]
    public void Pictures_must_exist()
    {
        Write("art/places/near.svg", "");
        Table("map", """{"id":1,"res":"near"},{"id":2,"res":"Near"},{"id":3,"res":"none"}""");
        Assert.Equal(["map 3, res: there is no sprite none"], Check());
    }

    [Fact]
    public void Picture_names_must_be_unique()
    {
        foreach (var file in (string[])["icons/iron", "cast/heroes/Iron", "icons/gold"]) Write($"art/{file}.svg", "");
        Table("map", """{"id":1,"res":"gold"},{"id":2,"res":"iron"}""");
        Assert.Equal(["map 2, res: two pictures are named iron"], Check());
    }

    [Fact]
    public void Texts_of_screens_must_exist()
    {
        Write("prefab/UI/shop.xml", """<node><label text="#3" color="#123456" /><label text="#4" /></node>""");
        Table("language", """{"id":3,"chinese":"买","T_chinese":"買","english":"Buy"}""");
        Assert.Equal([$"{Path.Combine("prefab", "UI", "shop.xml")}: there is no language 4"], Check());
    }

    [Theory]
    [InlineData("", "", null)]
    [InlineData("\"skill_consume\":[1,150]", "", "monster 20011, max_mp: skill 7 costs more mana than this")]
    [InlineData("\"target_skip\":[[2]]", "", "character_resoure 20011, model_res: has no animation \"skillReady\"")]
    [InlineData("\"function_type\":2", "\"skillType\":1,\"skill_speed\":9",
        "character_resoure 20011, atkData, skillType: must be 0 for a skill that helps, or it hurts friends")]
    [InlineData("\"function_type\":1", "\"skillType\":1",
        "character_resoure 20011, atkData, skill_speed: must be above 0, or its shots never arrive")]
    [InlineData("\"function_type\":1,\"penetrate_numbers\":[2]",
        "\"skillType\":1,\"skill_speed\":9,\"skillOnly\":0,\"skillHitOnly\":0,\"skillMoveDuration\":9,\"skillDamageInterval\":9", null)]
    [InlineData("\"function_type\":1,\"penetrate_numbers\":[2]", "\"skillType\":1,\"skill_speed\":9,\"skillHitOnly\":0",
        "character_resoure 20011, atkData, skillMoveDuration: must be above 0, or shots of skill 7 end at their first target instead of going through several")]
    [InlineData("\"function_type\":1,\"penetrate_numbers\":[2]", "\"skillType\":1,\"skill_speed\":9,\"skillMoveDuration\":9",
        "character_resoure 20011, atkData, skillHitOnly: must be 0, or shots of skill 7 end at their first target instead of going through several")]
    [InlineData("", "\"skill_1\":\"wave\"", "character_resoure 20011, atkData: there is no template wave")]
    public void Skills_figures_and_attacks_must_fit_together(string skill, string attacks, string? fault)
    {
        Write("art/cast/cast.json", """{"pest":{"animations":{"attack":{},"skill":{}}},"mouse":{"like":["pest"]},"20011":"mouse"}""");
        Write("config/atkData/20011.json", $"{{{attacks}}}");
        Table("character_resoure", """{"id":20011,"model_res":"20011"}""");
        Table("monster", """{"id":20011,"model":20011,"max_mp":100,"skill_id":[7]}""");
        Table("skill", $$"""{"id":7{{(skill.Length > 0 ? "," : "")}}{{skill}}}""");
        if (fault != null) Assert.Contains(fault, Check());
        else Assert.DoesNotContain(Check(), line => line.Contains("atkData") || line.Contains("animation") || line.Contains("max_mp"));
    }

    [Fact]
    public void A_row_is_shown_with_the_rows_it_refers_to_and_their_names_in_three_languages()
    {
        Table("LevelConfig", """{"id":5,"levelGridList":[{"mapGrid":"1_2","id":9,"type":2},{"mapGrid":"1_3","id":4,"type":3}]}""");
        Table("monster", """{"id":9,"name_langId":3}""");
        Table("language", """{"id":3,"chinese":"望望鼠","T_chinese":"望望鼠","english":"Lookout Mouse"}""");
        var text = new StringWriter();
        Assert.False(TableReport.Print(text, assets, "levelInfo", "5"));
        Assert.Contains("monster 9: 望望鼠 / 望望鼠 / Lookout Mouse", text.ToString());
        Assert.Matches(@"3 tables, 3 rows, [1-9]\d* faults\s*$", text.ToString());
    }

    [Fact]
    public void A_row_is_shown_with_all_rows_that_refer_to_it()
    {
        Table("cat", """{"id":1101}""");
        Table("item", """{"id":1101},{"id":31101,"convert_id":1101,"type":13}""");
        Table("arena_robot", """{"id":1,"cat":[[1101]]},{"id":2,"cat":[[1102,1101]]},{"id":3,"cat":[[1102]]}""");
        Table("recruit_reward", """{"id":7,"reward":[1101,1]}""");
        var text = new StringWriter();
        TableReport.Print(text, assets, "cat", "1101");
        foreach (var line in new[] { "used by item, convert_id: 31101", "used by recruit_reward, reward: 7",
            "used by arena_robot, cat: 1 2" })
            Assert.Contains(line + text.NewLine, text.ToString());
    }

    [Fact]
    public void A_level_is_shown_with_its_rounds_monsters_skills_and_rewards()
    {
        Table("level", """{"id":1101,"chapter":[1,2],"stamina_cost":[5,6],"round_1":7,"round_number":1,"cat_coin":[[0,60]],"fight_random":[[1,4,6]]}""");
        Table("LevelConfig", """{"id":7,"levelGridList":[{"mapGrid":"1_2","id":9,"type":2,"starLv":1},{"mapGrid":"1_4","id":9,"type":2,"starLv":1},{"mapGrid":"1_3","id":4,"type":3}]}""");
        Table("monster", """{"id":9,"name_langId":3,"normal_atk_id":8,"atk_speed":150,"atk":200,"ap":10}""");
        Table("skill", """{"id":8,"name_id":2,"des_lang_id":4,"function_type":1,"atk_value":[15000],"des_variable":[[150]]}""");
        Table("fight_random_type", """{"id":4,"name_langId":1}""");
        Table("fight_businessman", """{"id":6,"goods_1":3,"weight_1":10,"goods_2":3,"weight_2":30}""");
        Table("fight_businessman_goods", """{"id":3,"item_id":5,"price":25}""");
        Table("roadblock", """{"id":4,"res":"stump"}""");
        Table("level_reward", """{"id":11011,"routine_reward":[[5,1]],"base_reward":[[5,2]]}""");
        Table("item", """{"id":5,"name_langId":1}""");
        Table("language", """{"id":1,"chinese":"金币","T_chinese":"金幣","english":"Gold"},{"id":2,"chinese":"咬","T_chinese":"咬","english":"Bite"},{"id":3,"chinese":"望望鼠","T_chinese":"望望鼠","english":"Lookout Mouse"},{"id":4,"chinese":"[21]%","T_chinese":"[21]%","english":"[21]% or [1]"}""");
        var text = new StringWriter();
        TableReport.Print(text, assets, "level", "1101");
        foreach (var line in new[] { "round 1, 60 coins", "  2 x 望望鼠 / 望望鼠 / Lookout Mouse, stars: 2",
            "  1 x stump in the way", "  then 金币 / 金幣 / Gold, sells three of", "    30 of 40: 金币 / 金幣 / Gold, 25 coins",
            "  咬 / 咬 / Bite", "    damage 150% of attack = 300; 150% / 150% / 150% or 300",
            "  each time 3 x 金币 / 金幣 / Gold; 0 experience for each hero" })
            Assert.Contains(line + text.NewLine, text.ToString());
    }
}
