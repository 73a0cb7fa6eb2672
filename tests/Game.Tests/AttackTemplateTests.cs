using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The files that tell how attacks look.</summary>
public sealed class AttackTemplateTests
{
    /// <summary>The steps that have a file, and the file that each of the four steps uses.</summary>
    [Theory]
    [InlineData("1", "1111")]
    [InlineData("13", "1131")]
    [InlineData("24", "2242")] // without a file for step 1, those for 2 and 4 count for 1 and 3
    [InlineData("", "")]
    public void A_step_without_a_file_looks_like_the_first(string files, string expected)
    {
        var assets = Directory.CreateTempSubdirectory();
        try
        {
            var folder = assets.CreateSubdirectory("config/atkData").FullName;
            foreach (char step in files)
                File.WriteAllText(Path.Combine(folder, $"20011{(step == '1' ? "" : $"_{step}")}.json"), $$"""{"Id": {{step}}}""");
            using var game = new GameStage(new StageSettings { Assets = assets.FullName });
            // Monsters of all chapters attack like the first of their kind.
            var looks = LevelResCache.instance.GetFightConfigs(20013, isHero: false);
            Assert.Equal(expected, string.Concat(Enumerable.Range(1, 4).Select(step => looks.AtStep(step)?.Id)));
        }
        finally
        {
            assets.Delete(recursive: true);
        }
    }

    [Fact]
    public void Attack_and_skill_have_their_own_looks_but_a_sweeping_attack_looks_like_the_skill()
    {
        const string text = """
            {"atkType": 1, "atk_1": "arrow", "atkScale": {"x": 1, "y": 3}, "atk_scale": 9, "atk_delayTime": 200, "skillType": 0, "skill_1": "wave", "skill_scale": 2,
             "SkillInvertScale": {"x": -1, "y": 1, "z": 1}, "hitMultipleDamageInfo": {"damageNum": 2}, "unknown": 1, "atkHitInfo": null}
            """;
        var look = Json.Read<FightTemplate>(text);
        Assert.Equal(("arrow", new Vector3(1, 3, 0), 0.2f, 2),
            (look.Look(false).Art, look.Look(false).Scale, look.Look(false).Delay, look.Look(false).HitRepeats?.damageNum));
        Assert.Equal(("wave", new Vector3(2), Vector3.One), (look.Look(true).Art, look.Look(true).Scale, look.Look(true).Mirror));
        var sweep = Json.Read<FightTemplate>(text.Replace("\"atkType\": 1", "\"atkType\": 4")).Look(false);
        Assert.Equal((AttackKind.Sweep, "wave", 2), (sweep.Kind, sweep.Art, sweep.HitRepeats?.damageNum));
    }

    [Fact]
    public void Edited_templates_drop_unknown_art_and_save_only_game_data()
    {
        using var game = new GameStage();
        Rows.Put(new buff { id = 7, buff_condition = 2, duration = [900] });
        var source = Json.Read<FightTemplate>("""
            {"atk_1": "arrow", "atk_hit_1": "lost", "atk_scale": 1.5, "atkLinkDistance": 4, "atk_movingImpactList": [{"distance": 1}, {"distance": 2}], "atkSummonInfo": {"summonName": "lost", "scale": 3},
             "lockIndicator": {"styleId": 0}, "buffEffectList": [{"buffId": 7, "buffName": "arrow", "knockDownInfoList": [{"height": 5}]}, {"buffId": 8}]}
            """);
        var tried = new FightTemplate { atkLinkDistance = 2 };
        tried.Reset(source, name => name == "arrow");
        Assert.Equal(("arrow", null, new Vector3(1.5f), 2f), (tried.atk_1, tried.atk_hit_1, tried.atkScale, tried.atkLinkDistance));
        Assert.Equal((1f, "", 1f),
            (Assert.Single(tried.atk_movingImpactList).distance, tried.atkSummonInfo!.summonName, tried.atkSummonInfo.scale));
        Assert.Equal([(2, 900), (0, 0)], tried.buffEffectList.Select(shown => (shown.buffCondition, shown.duration)));

        FightTemplate saved = tried.ToJson(isSave: true), full = source.ToJson(isSave: false);
        Assert.Equal((1f, null, null, 0),
            (saved.atkLinkDistance, saved.lockIndicator, saved.atkSummonInfo, saved.buffEffectList[0].duration));
        Assert.Equal((5f, 0), (full.buffEffectList[0].knockDownInfoList[0].height, saved.buffEffectList[0].knockDownInfoList.Length));

        tried.OnClear();
        Assert.Equal((400f, 300, Vector3.Zero, 2f, null),
            (tried.atk_delayTime, tried.skill_speed, tried.atkInvertScale, tried.atkLinkDistance, tried.atk_1));
    }
}
