using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The files that tell how attacks look.</summary>
public sealed class AttackTemplateTests
{
    /// <summary>Which file each of the four steps looks like, by the steps that have one.</summary>
    [Theory]
    [InlineData("1", "1111")]
    [InlineData("13", "1131")]
    [InlineData("24", "2242")]
    [InlineData("", "")]
    public void A_step_without_a_file_looks_like_the_first(string files, string expected)
    {
        var assets = Directory.CreateTempSubdirectory();
        try
        {
            var folder = assets.CreateSubdirectory("config/atkData").FullName;
            foreach (char step in files) File.WriteAllText(Path.Combine(folder, $"20011{(step == '1' ? "" : $"_{step}")}.json"), $$"""{"Id": {{step}}}""");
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
    public void Each_attack_has_its_own_half_and_a_sweep_of_normal_ones_looks_like_the_big_skill()
    {
        const string text = """
            {"atkType": 1, "atk_1": "arrow", "atkScale": {"x": 1, "y": 3}, "atk_scale": 9, "atk_delayTime": 200, "skillType": 0, "skill_1": "wave", "skill_scale": 2,
             "SkillInvertScale": {"x": -1, "y": 1, "z": 1}, "hitMultipleDamageInfo": {"damageNum": 2}, "unknown": 1, "atkHitInfo": null}
            """;
        var look = Json.Read<FightTemplate>(text);
        Assert.Equal(("arrow", new Vector3(1, 3, 0), 0.2f, 2), (look.Look(false).Art, look.Look(false).Scale, look.Look(false).Delay, look.Look(false).HitRepeats?.damageNum));
        Assert.Equal(("wave", new Vector3(2), Vector3.One), (look.Look(true).Art, look.Look(true).Scale, look.Look(true).Mirror));
        var sweep = Json.Read<FightTemplate>(text.Replace("\"atkType\": 1", "\"atkType\": 4")).Look(false);
        Assert.Equal((AttackKind.Sweep, "wave", 2), (sweep.Kind, sweep.Art, sweep.HitRepeats?.damageNum));
    }
}
