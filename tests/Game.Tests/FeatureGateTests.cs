using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>Features open at certain levels. Until then, players are told what a feature still needs.</summary>
public sealed class FeatureGateTests : IDisposable
{
    const int First = 1, Announced = 2, ByLevel = 3, ByTeam = 4, Never = 5, Quiet = 6, Unknown = 99;

    readonly GameStage game = new();
    readonly List<object?> heard = [];

    public FeatureGateTests()
    {
        Rows.Put(new language { id = 7, chinese = "{0}-{1}" });
        State.langType = langageType.zh;
        Rows.Put(new function_open { id = First, open_condition = [1, 1], show_condition = [1, 1] },
            new function_open { id = Announced, open_condition = [1, 1], play_video = 1 },
            new function_open
            {
                id = ByLevel, open_condition = [2, 1104], show_condition = [2, 1102], play_video = 1,
                prompt_langId = 7, des_variable = [1, 4],
            },
            new function_open { id = ByTeam, open_condition = [1, 5] },
            new function_open { id = Never, open_condition = [3, 1], show_condition = [3, 1] },
            new function_open { id = Quiet, open_condition = [2, 1104] });
        Player.playerExp.Lv = 1;
        EventName.FunctionOpen.Hear(id => heard.Add(id));
    }

    static int Passed { set => Levels.finishLevelId = value; }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(First, true, "")]
    [InlineData(Announced, false, "")]
    [InlineData(ByLevel, false, "1-4")]
    [InlineData(Never, false, "")]
    [InlineData(Unknown, true, "")] // what has no row is never held back
    public void Features_open_or_say_why_not(int feature, bool opens, string tip)
    {
        bool? opened = null;
        GameHelp.OpenFunctionPanelConfig(feature, () => opened = true, () => opened = false);
        Assert.Equal(opens, opened);
        Assert.Equal(tip, GameUIManager.Get<ShowTextPanel>()?.pannelNode.GetInChildren<Label>()?.Text ?? "");
        Assert.Equal(feature == Unknown ? [] : [First], Player.openFunctionList);
        Assert.Equal(feature == First, GameHelp.IsOpenFunctionPanelConfig(feature));
    }

    [Fact]
    public void Features_open_once_and_some_wait_to_be_announced()
    {
        Passed = 1103;
        Assert.Equal([true, false, false, false], new[] { ByLevel, ByTeam, Never, Unknown }.Select(GameHelp.ShowFunctionPanelConfig));
        GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.LevelCompletion, true);
        Assert.Empty(heard);
        Passed = 1201; // 1104 was passed on the way
        for (int i = 0; i < 2; i++) GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.LevelCompletion, true);
        Assert.Equal([ByLevel, Quiet], heard);
        Player.playerExp.Lv = 5;
        GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.TeamLevel, false);
        Assert.Equal([ByLevel, Quiet, First, Announced, ByTeam], heard);
        Assert.Equal([ByLevel], State.openFunctionIdList.Select(row => row.id));
    }

    [Theory]
    [InlineData(langageType.zh, "A", "D")]
    [InlineData(langageType.tw, "B", "")]
    [InlineData(langageType.en, "C", "")]
    [InlineData((langageType)7, "A", "D")] // an unknown language counts as Chinese
    public void Texts_come_in_the_chosen_language_or_not_at_all(langageType language, string whole, string half)
    {
        Rows.Put(new language { id = 1, chinese = "A", T_chinese = "B", english = "C" },
            new language { id = 2, chinese = "D", T_chinese = null! });
        State.langType = language;
        Assert.Equal([whole, half, ""], new[] { 1, 2, 3 }.Select(LangageContent.GetLangage));
    }
}
