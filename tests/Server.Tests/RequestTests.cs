using System.Runtime.CompilerServices;
using System.Text;
using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class RequestTests
{
    /// <summary>Sends every request empty: all are answered in order, with a reply or a readable reason, not a fault.</summary>
    [Fact]
    public async Task Every_request_is_answered()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        foreach (var handler in Handler.All)
        {
            var answer = await visitor.Ask(handler.Module, handler.Operation,
                handler.Body == null ? null : RuntimeHelpers.GetUninitializedObject(handler.Body));
            Assert.True(answer.Code == 0 || running.Settings.Tables.Get<error_code>(answer.Code) != null, $"{handler}: {answer.Code}");
        }
        Assert.DoesNotContain(running.Log, line => line.StartsWith("fault"));
    }

    /// <summary>
    /// The game keeps small texts of its own on the server. Large ones would cost the server memory, and all players time.
    /// </summary>
    [Fact]
    public async Task The_size_of_texts_kept_for_players_is_limited()
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        foreach (var (name, length, taken) in new[] { ("a", 150_000, true), ("a", 200_000, true),
            ("b", 100_000, false), ("b", 60_000, true) })
            Assert.Equal(taken, (await visitor.Ask(new c2s_kvstore_set_Info(name, new string('x', length)))).Code == 0);
    }

    /// <summary>On a full disk, the log can't be written either: what was refused must still be undone.</summary>
    [Fact]
    public async Task A_refusal_that_cannot_be_logged_still_undoes_everything()
    {
        await using var running =
            await RunningServer.Start(settings => settings with { Log = _ => throw new IOException("No space left on device") });
        await using var visitor = await running.Visit();
        await visitor.Command("add_item", $"{Goods.Diamonds}_1000");
        var before = (await visitor.Ask(1003, 1010)).Data.ToJsonString();
        Assert.NotEqual(0, (await visitor.Ask(new levelQuickPassLevel(1101, 1, 1))).Code);
        Assert.Equal(before, (await visitor.Ask(1003, 1010)).Data.ToJsonString());
    }

    /// <summary>Sends every request with numbers that no game would send: the server must not fail, and refusals change nothing.</summary>
    [Theory]
    [InlineData("-1")]
    [InlineData("2147483647")]
    [InlineData("-2147483648")]
    [InlineData("99999999999999999999")]
    [InlineData("null")]
    [InlineData("{}")]
    public async Task Absurd_numbers_in_requests_do_no_harm(string number)
    {
        await using var running = await RunningServer.Start();
        await using var visitor = await running.Visit();
        foreach (int item in new[] { Goods.Gold, Goods.Diamonds, 22101 }) await visitor.Command("add_item", $"{item}_5");
        var before = await State();
        foreach (var handler in Handler.All)
        {
            var body =
                string.Join(',', (handler.Body?.GetProperties() ?? []).Select(part => $"\"{part.Name}\":{Filled(part.PropertyType)}"));
            await visitor.SendText(
                $$$"""{"req_id":1,"proto_mod":{{{handler.Module}}},"proto_id":{{{handler.Operation}}},"proto_data":{{{{body}}}}}""");
            var refused = (await visitor.Hear()).Code != 0;
            var after = await State();
            Assert.True(!refused || before == after, handler.ToString());
            before = after;
        }
        Assert.DoesNotContain(running.Log, line => line.StartsWith("fault"));

        string Filled(Type type) => type == typeof(string) ? $"\"{number.Trim('{', '}')}\""
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? $"[{Filled(type.GetGenericArguments()[0])}]"
            : type == typeof(itemInfo) ? $$"""{"id":22101,"num":{{number}}}""" : number;

        // Not everything: that many requests would be taken for a flood.
        async Task<string> State()
        {
            var all = new StringBuilder();
            foreach (int module in new[] { 1003, 1010, 3030, 2020, 5026, 3040, 9007 })
                all.Append((await visitor.Ask(module, 1010)).Data.ToJsonString());
            return all.ToString();
        }
    }
}
