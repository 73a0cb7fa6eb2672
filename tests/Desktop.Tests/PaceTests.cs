using Xunit;

namespace Starstack.Desktop.Tests;

public sealed class PaceTests
{
    [Fact]
    public void Frames_come_on_time_and_after_a_stall_the_game_catches_up_only_in_part()
    {
        var pace = new Pace();
        Assert.Equal([15, 0, 1, 2, 0, 1],
            [pace.Take(7), pace.Take(0.016), pace.Take(0.001), pace.Take(0.034), pace.Take(0.001), pace.Take(pace.Left)]);
    }
}
