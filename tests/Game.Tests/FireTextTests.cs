using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

public sealed class FireTextTests : IDisposable
{
    readonly GameStage game = new();

    public FireTextTests()
    {
        ConfigManager.instance.OnInit();
        foreach (int hero in (int[])[Ginger, Bucket])
            Player.heroDatas[hero] = new() { heroBaseInfo = new() { id = hero, lv = 1, quality = 1 } };
    }

    public void Dispose() => game.Dispose();

    static bool Shown => GameUIManager.isVisible(UIModule.FireTextPanel);

    static string Change => GameUIManager.Get<FireTextPanel>()!.pannelNode.TextAt("FireTextGo/Root/ChangeNum");

    static void LineUp(params int[] heroes)
    {
        State.fightCatIds = [.. heroes];
        Town.OpenHeroUpFireText();
    }

    [Fact]
    public void A_change_of_power_is_shown_for_a_few_seconds()
    {
        LineUp(Ginger);
        game.Run(2);
        Assert.StartsWith("<sprite index=10>", Change);
        // The next change replaces it at full size, and is shown for its full time, too.
        LineUp();
        Assert.Equal(1, GameUIManager.Get<FireTextPanel>()!.pannelNode.Find("FireTextGo")!.LocalScale.X);
        game.Run(2.2);
        Assert.StartsWith("<sprite index=25>", Change);
        Assert.True(Shown);
        game.Run(1);
        Assert.False(Shown);
    }

    [Fact]
    public void Unchanged_power_only_raises_events()
    {
        int told = 0;
        EventName.UpDateFireText.Hear(() => told++);
        LineUp();
        Assert.Equal((false, 1), (Shown, told));
    }

    [Fact]
    public void Choosing_a_line_up_shows_its_own_power()
    {
        State.fireIDs = [[Ginger], [Ginger, Bucket]];
        GameUIManager.Open(UIModule.MainlevelsUI);
        HeroQueues.Send(0);
        var shown =
            GameUIManager.Get<MainlevelsUI>()!.pannelNode.Find("mid/bg/FireBG/FireBGText")!.Get<FireFloteText>()!.ChangeTextMeshProUGUI!;
        var first = shown.Text;
        HeroQueues.Send(1);
        Assert.NotEqual(first, shown.Text);
        Town.OpenHeroUpFireText();
        Assert.False(Shown);
    }
}
