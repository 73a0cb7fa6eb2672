using Xunit;

namespace Starstack.Tables.Tests;

public sealed class PlayerNameTests
{
    [Theory]
    [InlineData("", 4522)]
    [InlineData("  ", 4522)]
    [InlineData("Whiskers10", 0)]
    [InlineData("Whiskers 10", 4526)]
    [InlineData("喵喵喵喵喵", 0)]
    [InlineData("喵喵喵喵喵a", 4526)]
    [InlineData("鿰鿰鿰鿰鿰鿰", 0)] // rare characters take one place
    [InlineData("xAdMinx", 4526)]
    public void A_name_is_short_and_decent(string name, int refusal) =>
        Assert.Equal(refusal, PlayerNames.ObstacleIn(name, [new() { word = "gm1" }, new() { word = "admin" }])?.Text ?? 0);

    [Theory]
    [InlineData("Whiskers 10", "Whiskers 1")]
    [InlineData("喵喵喵喵喵喵", "喵喵喵喵喵")]
    [InlineData("喵喵喵喵ab", "喵喵喵喵ab")]
    [InlineData("Whiskers1😺", "Whiskers1")]
    [InlineData("鿰鿰鿰鿰鿰鿰", "鿰鿰鿰鿰鿰鿰")]
    public void Names_are_cut_to_the_allowed_length(string typed, string kept) => Assert.Equal(kept, PlayerNames.Shortened(typed));
}
