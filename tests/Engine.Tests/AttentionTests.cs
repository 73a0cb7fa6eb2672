using Xunit;

namespace Starstack.Engine.Tests;

/// <summary>Buttons that can do harm, and players who press before they look.</summary>
public sealed class AttentionTests : CanvasFixture
{
    SceneObject CarefulButton(string name, Action pressed)
    {
        var plate = Plate(name);
        var button = plate.Add<Button>();
        button.Careful = true;
        button.Clicked.Add(pressed);
        return plate;
    }

    /// <param name="pace">Seconds from one press to the next.</param>
    void Press(SceneObject node, double pace)
    {
        Tap(node);
        Run(pace - 2 * Frame);
    }

    /// <summary>The button appears where something else was pressed, or was below that all along.</summary>
    [Theory]
    [InlineData(false, 0, 50, 0)]
    [InlineData(false, 0.3, 10, 0)]
    [InlineData(false, 0.6, 2, 1)]
    [InlineData(false, 0.6, 3, 2)]
    [InlineData(false, 1.1, 2, 1)]
    [InlineData(false, 1.1, 2, 0, 0.8)]
    [InlineData(true, 0, 50, 0)]
    [InlineData(true, 0.3, 10, 0)]
    [InlineData(true, 0.6, 2, 1)]
    public void Quick_presses_buy_nothing_the_player_has_not_seen(bool below, double pace, int presses, int seen, double late = 0)
    {
        int bought = 0;
        var (buy, open) = (CarefulButton("buy", () => bought++), Plate("open"));
        buy.Active = below;
        open.Add<Button>().Clicked.Add(() => Stage.Tweens.Delay(late, () => (buy.Active, open.Active) = (true, false), open));
        Run(Attention.Noticing);
        for (int i = 0; i < presses; i++) Press(buy, pace);
        Assert.Equal((false, seen), (open.Active, bought));
        Run(Attention.Noticing);
        for (int i = 0; i < 3; i++) Tap(buy);
        Assert.Equal(seen + 3, bought);
    }

    /// <summary>Each result covers the button until it is tapped away.</summary>
    [Theory]
    [InlineData(0.3, 5)]
    [InlineData(0.45, 5)]
    [InlineData(0.6, 5)]
    public void Quick_taps_can_close_each_result_and_make_the_next(double pace, int expected)
    {
        int made = 0;
        SceneObject window = null!;
        var make = CarefulButton("make", () => (made, window.Active) = (made + 1, true));
        window = Plate("window");
        window.Active = false;
        window.Add<Button>().Clicked.Add(() => window.Active = false);
        Run(1);
        for (int i = 0; i < 10; i++) Press(make, pace);
        Assert.Equal(expected, made);
    }

    /// <summary>One question was answered long ago. The next one comes by itself, with the same button at the same place.</summary>
    [Theory]
    [InlineData(0.1, 1)]
    [InlineData(0.3, 2)]
    public void A_returning_button_ignores_hasty_taps(double late, int expected)
    {
        int answered = 0;
        var yes = CarefulButton("yes", () => answered++);
        Run(1);
        Tap(yes);
        yes.Active = false;
        Run(5);
        yes.Active = true;
        Run(late);
        Tap(yes);
        Assert.Equal(expected, answered);
    }

    /// <summary>A window opens at a press, and its button is pressed at the same pace: elsewhere, or where the first press was.</summary>
    /// <param name="presses">How many it takes to buy. Ten aren't enough for players who press before they look.</param>
    [Theory]
    [InlineData(0.1, 300, 3)]
    [InlineData(0.3, 300, 1)]
    [InlineData(0.8, 300, 1)]
    [InlineData(0.3, 0, 10)]
    [InlineData(0.4, 0, 2)]
    [InlineData(0.6, 0, 1)]
    public void A_player_can_buy_quickly_in_a_window_they_opened(double pace, float apart, int presses)
    {
        int bought = 0, pressed = 0;
        var (open, buy) = (Plate("open", x: apart), CarefulButton("buy", () => bought++));
        buy.Active = false;
        open.Add<Button>().Clicked.Add(() => buy.Active = true);
        Run(1);
        Press(open, pace);
        for (; bought == 0 && pressed < 10; pressed++) Press(buy, pace);
        Assert.Equal(presses, pressed);
    }
}
