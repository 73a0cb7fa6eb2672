using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class FireTextTests : IDisposable
{
    readonly GameStage game = new();

    public FireTextTests()
    {
        ConfigManager.instance.OnInit();
        foreach (int hero in (int[])[1101, 1201]) PlayerManager.instance.SelfPlayer.heroDatas[hero] = new() { heroBaseInfo = new() { id = hero, lv = 1, quality = 1 } };
    }

    public void Dispose() => game.Dispose();

    static bool Shown => GameUIManager.isVisible(UIModule.FireTextPanel);

    static string Change => GameUIManager.Get<FireTextPanel>()!.pannelNode.Find("FireTextGo/Root/ChangeNum")!.Get<Label>()!.Text;

    static void LineUp(params int[] heroes)
    {
        GameGlobalVar.instance.fightCatIds = [.. heroes];
        TownDataManger.Instance.OpenHeroUpFireText();
    }

    [Fact]
    public void A_change_of_power_is_counted_and_leaves_by_itself()
    {
        LineUp(1101);
        game.Run(2);
        Assert.StartsWith("<sprite index=10>", Change);
        // The next change begins anew and has its full time.
        LineUp();
        game.Run(2.2);
        Assert.StartsWith("<sprite index=25>", Change);
        Assert.True(Shown);
        game.Run(1);
        Assert.False(Shown);
    }

    [Fact]
    public void No_change_shows_nothing_but_is_told()
    {
        int told = 0;
        EventName.UpDateFireText.Hear(() => told++);
        LineUp();
        Assert.Equal((false, 1), (Shown, told));
    }

    [Fact]
    public void Another_line_up_brings_its_own_power()
    {
        GameGlobalVar.instance.fireIDs = [[1101], [1101, 1201]];
        GameUIManager.Open(UIModule.MainlevelsUI);
        HeroQueues.Send(0);
        var shown = GameUIManager.Get<MainlevelsUI>()!.pannelNode.Find("mid/bg/FireBG/FireBGText")!.Get<FireFloteText>()!.ChangeTextMeshProUGUI!;
        var first = shown.Text;
        HeroQueues.Send(1);
        Assert.NotEqual(first, shown.Text);
        TownDataManger.Instance.OpenHeroUpFireText();
        Assert.False(Shown);
    }
}
