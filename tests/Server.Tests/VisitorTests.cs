using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Base of tests about one player on a server of their own.</summary>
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

    /// <summary>Why a request is refused, if it is.</summary>
    private protected async Task<Refusal> Try(object request) => (Refusal)(await visitor.Ask(request)).Code;

    private protected async Task<Refusal> Try(int module, int operation, object? body = null) => (Refusal)(await visitor.Ask(module, operation, body)).Code;

    /// <summary>Each request is refused with its reason, and brings nothing else.</summary>
    private protected async Task ExpectRefusals(IEnumerable<(object Request, Refusal Why)> table)
    {
        foreach (var (request, why) in table)
        {
            var answer = await visitor.Ask(request);
            Assert.True((int)why == answer.Code && answer.Pushes.Count == 0, $"{request}: {(Refusal)answer.Code}, not {why}");
        }
    }

    /// <summary>A developer's command, which has to work.</summary>
    protected async Task<Answer> Command(string name, string arguments)
    {
        var answer = await visitor.Command(name, arguments);
        Assert.True(answer.Code == 0, $"{name} {arguments}: {(Refusal)answer.Code}");
        return answer;
    }
}
