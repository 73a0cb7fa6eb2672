using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Base of tests about one player on a server of his own.</summary>
public abstract class VisitorTests : IAsyncLifetime
{
    protected RunningServer running = null!;
    protected Visitor visitor = null!;

    public async ValueTask InitializeAsync()
    {
        running = await RunningServer.Start();
        visitor = await running.Visit();
        await Prepare();
    }

    public async ValueTask DisposeAsync()
    {
        await visitor.DisposeAsync();
        await running.DisposeAsync();
    }

    /// <summary>What the player needs before each test.</summary>
    protected virtual Task Prepare() => Task.CompletedTask;

    /// <summary>A developer's command.</summary>
    protected Task<Answer> Command(string name, string arguments) => visitor.Command(name, arguments);
}
