using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The fight's own time.</summary>
public sealed class FightTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    void Steps(int count) => game.Run(count / (double)Fight.Rate);

    [Theory]
    [InlineData(0, 1)]
    [InlineData(7, 6)]
    [InlineData(1003, 60)]
    public void A_delay_takes_the_same_steps_whenever_the_fight_began(int before, int steps)
    {
        Steps(before);
        int called = 0;
        Fight.Begin(new Referee()).After(steps / 60f, () => called++);
        Steps(steps - 1);
        Assert.Equal(0, called);
        Steps(1);
        Assert.Equal(1, called);
    }

    [Fact]
    public void Calls_with_equal_delays_all_run()
    {
        var fight = Fight.Begin(new Referee());
        int swings = 0;
        void Swing() => swings++;
        for (int i = 0; i < 3; i++) fight.After(0.1, Swing);
        fight.Cancel(fight.After(0.1, Swing));
        fight.Cancel(fight.AfterFighting(0.1, Swing));
        game.Run(0.2);
        Assert.Equal(3, swings);
    }

    [Fact]
    public void A_call_that_schedules_itself_again_runs_once_a_step()
    {
        int called = 0;
        Fight.Begin(new Referee());
        Renew();
        Steps(3);
        Assert.Equal(3, called);

        void Renew() => Fight.Current.After(0, () =>
        {
            if (++called < 100) Renew();
        });
    }

    [Fact]
    public void Pending_calls_end_with_a_fight()
    {
        int called = 0;
        Fight.Begin(new Referee()).After(0.1, () => called++);
        Fight.Begin(new Referee());
        game.Run(0.2);
        Fight.Current.End();
        Assert.Equal((-1, 0), (Fight.Current.After(0.1, () => called++), called));
    }

    [Fact]
    public void Holding_the_game_stops_the_units_and_pausing_the_fight_stops_everything()
    {
        var fight = Fight.Begin(new Referee());
        Steps(6);
        game.Stage.Clock.Holds.Add(this);
        Steps(6);
        Assert.Equal((0.1, 0.2), (fight.Time, fight.RealTime));
        game.Stage.Clock.Holds.Remove(this);
        fight.Paused = true;
        Steps(6);
        fight.Paused = false;
        Steps(6);
        Assert.Equal((0.2, 0.3), (fight.Time, fight.RealTime));
    }
}
