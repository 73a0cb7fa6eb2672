using Starstack.Drive;
using Xunit;

namespace Starstack.Desktop.Tests;

public sealed class DriverTests
{
    /// <summary>The game loses connections and restarts, too. Nothing may depend on how fast the machine is.</summary>
    [Fact]
    public void The_same_seed_plays_the_same_game()
    {
        WindowTests.SkipWithoutWindows();
        var played = Play();
        Assert.StartsWith("ok 150 things", played);
        Assert.Equal(played, Play());

        static string Play()
        {
            using var driver = new Driver(new Arguments(["--seed", "2"]));
            return driver.Do("monkey 150") + driver.Do("state");
        }
    }
}
