using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Base of tests about one player on a server of his own.</summary>
public abstract class VisitorTests : IAsyncLifetime
{
    protected RunningServer running = null!;
    protected Visitor visitor = null!;

    public async ValueTask InitializeAsync()
    {
        running = await RunningServer.Start(Change);
        visitor = await running.Visit();
        await Prepare();
    }

    public async ValueTask DisposeAsync()
    {
        await visitor.DisposeAsync();
        await running.DisposeAsync();
    }

    /// <summary>How the server runs.</summary>
    protected virtual ServerSettings Change(ServerSettings usual) => usual;

    /// <summary>What the player needs before each test.</summary>
    protected virtual Task Prepare() => Task.CompletedTask;

    /// <summary>The same player on a server that has started again.</summary>
    protected async Task ComeBack()
    {
        await visitor.DisposeAsync();
        await running.Restart();
        visitor = await running.Visit();
    }

    /// <summary>A developer's command, which has to work.</summary>
    protected async Task<Answer> Command(string name, string arguments)
    {
        var answer = await visitor.Command(name, arguments);
        Assert.True(answer.Code == 0, $"{name} {arguments}: {(Refusal)answer.Code}");
        return answer;
    }
}
