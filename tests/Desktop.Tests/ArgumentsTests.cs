using Xunit;

namespace Starstack.Desktop.Tests;

public sealed class ArgumentsTests
{
    [Theory]
    [InlineData("http://127.0.0.1:7000")]
    [InlineData("http://127.0.0.1:7000/")]
    public void The_game_finds_everything_below_a_servers_address(string written) =>
        Assert.Equal("http://127.0.0.1:7000/", new Arguments(["--server", written]).Options.ServerUrl);

    [Theory]
    [InlineData("--server", "127.0.0.1:7000")]
    [InlineData("--server", "abc")]
    [InlineData("--serve", "70000")]
    [InlineData("--serve", "-1")]
    [InlineData("--language", "7")]
    [InlineData("--seed", "x")]
    [InlineData("--seed")]
    [InlineData("--loud")]
    public void What_cannot_be_meant_is_refused_in_a_sentence(params string[] words) =>
        Assert.Throws<CannotStartException>(() => new Arguments(words));
}
