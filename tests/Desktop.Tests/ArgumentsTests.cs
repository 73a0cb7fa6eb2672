using Xunit;

namespace Starstack.Desktop.Tests;

public sealed class ArgumentsTests
{
    [Theory]
    [InlineData("http://127.0.0.1:7000")]
    [InlineData("http://127.0.0.1:7000/")]
    public void A_server_address_always_ends_with_a_slash(string written) =>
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
    public void Arguments_that_make_no_sense_are_refused(params string[] words) =>
        Assert.Throws<CannotStartException>(() => new Arguments(words));
}
