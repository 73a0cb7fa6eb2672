using System.Runtime.CompilerServices;
using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class RequestTests
{
    /// <summary>
    /// Sends every request with nothing in it: all are answered in their order, with a reply or a reason that the player
    /// can read, and no fault. Prints those that nobody has written yet.
    /// </summary>
    [Fact]
    public async Task Every_request_is_answered()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        Assert.Equal(RequestKind.All.Count, RequestKind.All.DistinctBy(kind => (kind.Module, kind.Operation)).Count());

        foreach (var kind in RequestKind.All.Where(kind => kind.Module != Protocol.User.proto_mod))
        {
            var answer = await visitor.Ask(kind.Module, kind.Operation, RuntimeHelpers.GetUninitializedObject(kind.Body));
            Assert.True(answer.Code == 0 || running.Settings.Tables.Get<error_code>(answer.Code) != null, $"{kind.Name}: {answer.Code}");
        }
        Assert.DoesNotContain(running.Log, line => line.StartsWith("fault"));

        var missing = RequestKind.All.Where(kind => kind.Module != Protocol.User.proto_mod && Handler.Find(kind.Module, kind.Operation) == null).ToList();
        Console.WriteLine($"not there yet, {missing.Count} of {RequestKind.All.Count} requests: {string.Join(", ", missing.Select(kind => kind.Name))}");
    }
}
