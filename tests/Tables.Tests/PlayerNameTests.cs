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
    [InlineData("xAdMinx", 4526)]
    public void A_name_is_short_and_decent(string name, int refusal) =>
        Assert.Equal(refusal, PlayerNames.Against(name, [new() { word = "gm1" }, new() { word = "admin" }])?.Text ?? 0);
}
