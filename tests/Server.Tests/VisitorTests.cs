using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Base of tests about one player on a server of their own.</summary>
public abstract class VisitorTests : IAsyncLifetime
{
    protected RunningServer running = null!;
    protected Visitor visitor = null!;

    public async ValueTask InitializeAsync()
    {
        running = await RunningServer.Start(ChangeSettings);
        visitor = await running.Visit();
        await Prepare();
    }

    public async ValueTask DisposeAsync()
    {
        await visitor.DisposeAsync();
        await running.DisposeAsync();
    }

    /// <summary>Lets a class of tests change the settings of its server.</summary>
    protected virtual ServerSettings ChangeSettings(ServerSettings usual) => usual;

    /// <summary>Gives the player what each test needs.</summary>
    protected virtual Task Prepare() => Task.CompletedTask;

    /// <summary>Restarts the server, and signs the same player in again.</summary>
    protected async Task RestartServer()
    {
        await visitor.DisposeAsync();
        await running.Restart();
        visitor = await running.Visit();
    }

    /// <summary>Sends a request; returns why it was refused, if it was.</summary>
    private protected async Task<Refusal> Try(object request) => (Refusal)(await visitor.Ask(request)).Code;

    private protected async Task<Refusal> Try(int module, int operation, object? body = null) =>
        (Refusal)(await visitor.Ask(module, operation, body)).Code;

    /// <summary>Checks that each request is refused for its reason, and that nothing is pushed.</summary>
    private protected async Task ExpectRefusals(IEnumerable<(object Request, Refusal Why)> table)
    {
        foreach (var (request, why) in table)
        {
            var answer = await visitor.Ask(request);
            Assert.True((int)why == answer.Code && answer.Pushes.Count == 0, $"{request}: {(Refusal)answer.Code}, not {why}");
        }
    }

    /// <summary>Sends a developer's command, and checks that it worked.</summary>
    protected async Task<Answer> Command(string name, string arguments)
    {
        var answer = await visitor.Command(name, arguments);
        Assert.True(answer.Code == 0, $"{name} {arguments}: {(Refusal)answer.Code}");
        return answer;
    }
}
