using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using System.Reflection;
using Microsoft.Data.Sqlite;
using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class StoreTests
{
    /// <summary>Each would overwrite what the other has kept.</summary>
    [Fact]
    public async Task Two_servers_never_share_a_store()
    {
        await using var running = await RunningServer.Start();
        Assert.Throws<StoreInUseException>(() => new GameServer(running.Settings));
        await using var visitor = await running.Visit();
        Assert.Equal(0, (await visitor.Ask(1003, 1010)).Code);
    }

    /// <summary>
    /// They mustn't both be refused. If the file is lost, the second must not put aside the copy that the first has just opened.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Exactly_one_of_two_servers_opens_the_store(bool isLost)
    {
        var folder = Directory.CreateTempSubdirectory("starstack-twins-").FullName;
        for (int pair = 0; pair < 20; pair++)
        {
            var file = Path.Combine(folder, $"{pair}", "players.db");
            if (isLost)
            {
                new Store(file).Dispose();
                File.Delete(file);
            }
            using var start = new Barrier(2);
            var stores =
                await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => Task.Factory.StartNew(Open, TaskCreationOptions.LongRunning)));
            Assert.Single(stores, store => store != null);
            foreach (var store in stores) store?.Dispose();

            Store? Open()
            {
                start.SignalAndWait();
                try
                {
                    return new Store(file);
                }
                catch (StoreInUseException)
                {
                    return null;
                }
            }
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Disks can fail in all these ways. The player is told, and a broken file is kept.</summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("noise")]
    [InlineData("empty")]
    [InlineData("gone")]
    [InlineData("gone, but for its log")]
    [InlineData("noise in the copy, too")]
    public async Task A_copy_replaces_a_broken_store(string damage)
    {
        await using var running = await RunningServer.Start();
        await using (var visitor = await running.Visit()) await visitor.Command("pass_level", "1205");
        await running.Restart();
        int before;
        await using (var visitor = await running.Visit())
        {
            await visitor.Command("add_item", $"{Goods.Diamonds}_5");
            before = await visitor.Diamonds();
        }
        await running.Server.StopAsync();
        var file = running.Settings.StoreFile;
        var log = new MemoryStream(); // copied now: the restart closes the store, which removes its log
        using (var open = new FileStream(file + "-wal", FileMode.Open, FileAccess.Read, FileShare.ReadWrite)) open.CopyTo(log);
        await running.Restart(meanwhile: () =>
        {
            var noise = Enumerable.Range(0, 9000).Select(i => (byte)(i * i)).ToArray();
            if (damage == "cut") File.WriteAllBytes(file, File.ReadAllBytes(file)[..6000]);
            else if (damage == "empty") File.WriteAllBytes(file, []);
            else if (damage.StartsWith("gone")) File.Delete(file);
            else File.WriteAllBytes(file, noise);
            if (damage.Contains("log")) File.WriteAllBytes(file + "-wal", log.ToArray());
            if (damage.Contains("copy")) File.WriteAllBytes(file + ".copy", noise);
        });
        bool copied = !damage.Contains("copy");
        await using var again = await running.Visit();
        Assert.Equal(copied ? before : 0, await again.Diamonds());
        Assert.Equal(copied, running.Server.BrokenStore!.CopyOf != null);
        Assert.Equal(!damage.StartsWith("gone"), File.Exists(running.Server.BrokenStore.Kept));
    }

    /// <summary>What can't be saved hasn't happened: neither what the player did, nor the day that began meanwhile.</summary>
    [Fact]
    public async Task A_full_disk_loses_nothing()
    {
        var heard = new ConcurrentQueue<string>();
        await using var running = await RunningServer.Start(settings => settings with { StoreFails = heard.Enqueue });
        await using var visitor = await running.Visit();
        Assert.Equal(0, await Keep("small"));
        await visitor.Command("day_reset", "");

        Fill(running.Server, isFull: true);
        Assert.Equal((int)Refusal.Trouble, await Keep("large"));
        Assert.Equal((int)Refusal.Trouble, (await visitor.SendHeartbeat()).Code);
        Assert.Equal(2, heard.Count);

        Fill(running.Server, isFull: false);
        Assert.Equal("small", (await visitor.Ask(new c2s_kvstore_get("note"))).Read<s2c_kvstore_get>().value);
        Assert.Equal(2, (await visitor.SendHeartbeat()).Pushed<SevenloginGetInfo>(5010, 1010).Single().logined_days);
        Assert.Equal(0, await Keep("large"));
        await visitor.Command("open_function", "");

        // Players who come on another day find everything there, though their visit can't be saved.
        Fill(running.Server, isFull: true);
        running.Clock.Move(24 * 3600);
        await using var again = await running.Visit();
        Assert.Equal(0, (await again.Ask(1003, 1010)).Code);
        Assert.Equal(3, (await again.Ask<SevenloginGetInfo>()).logined_days);
        // But the day's first look at the bounties hands out bounty notes, so it is refused until these can be saved.
        Assert.Equal((int)Refusal.Trouble,
            (await again.Ask(Protocol.TownBounty.proto_mod, Protocol.TownBounty.proto_town_bounty_get_info)).Code);
        Fill(running.Server, isFull: false);
        Assert.Equal(Bounties.PapersOfADay, (await again.Ask<TownBountyGetInfo>()).survey_paper);
        Assert.DoesNotContain(running.Log, line => line.StartsWith("fault"));

        async Task<int> Keep(string text) => (await visitor.Ask(new c2s_kvstore_set_Info("note", text))).Code;
    }

    /// <summary>A sign-in that can't be saved still counts, but only until the server ends.</summary>
    [Fact]
    public void Players_can_sign_in_on_a_full_disk()
    {
        using var store = new Store(StoreFile.InMemory);
        long player = store.Guest("here", token: "")!.Value;
        var token = store.NewToken(player, now: 1, expires: 9);
        Fill(store, isFull: true);
        Assert.Equal(player, store.Guest("here", token));
        Assert.Equal(player, store.PlayerOfToken(store.NewToken(player, now: 1, expires: 9), now: 2));
        Assert.Null(store.PlayerOfToken("another", now: 2));
    }

    /// <summary>
    /// A nearly full disk may have room for the file, but not for its tables. Here, an index with a table's name is in the way.
    /// </summary>
    [Fact]
    public void A_store_that_cannot_be_set_up_says_why()
    {
        var file = Path.GetTempFileName();
        using (var connection = new SqliteConnection($"Data Source={file};Pooling=false"))
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "CREATE TABLE other (name); CREATE INDEX feature ON other (name)";
            command.ExecuteNonQuery();
        }
        var why = Assert.Throws<IOException>(() => new Store(file)).Message;
        Assert.Contains(file, why);
        Assert.Contains("an index named feature", why);
        File.Delete(file);
        File.Delete(file + ".lock");
    }

    static void Fill(GameServer server, bool isFull) => Fill((Store)Field(server, "store"), isFull);

    static void Fill(Store store, bool isFull)
    {
        var connection = (SqliteConnection)Field(store, "connection");
        using var command = connection.CreateCommand();
        command.CommandText = $"PRAGMA query_only = {isFull}"; // refuses writing in the same way
        command.ExecuteNonQuery();
    }

    static object Field(object of, string name) =>
        of.GetType().GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(of)!;

    /// <summary>An unreadable text costs the player what was in it: the feature starts empty, and the game goes on.</summary>
    [Fact]
    public async Task An_unreadable_record_is_put_aside()
    {
        await using var running = await RunningServer.Start();
        await using (var visitor = await running.Visit()) await visitor.Command("add_item", $"{Goods.Diamonds}_5");
        await running.Restart(meanwhile: () =>
        {
            using var store = new Store(running.Settings.StoreFile);
            store.Write([(store.Player("name:tester")!.Value, nameof(Bag), """{"items":{"220"""),
                (store.Player("name:tester")!.Value, nameof(Tasks), "null")]);
        });
        await using (var again = await running.Visit())
        {
            Assert.Equal(5, await again.Diamonds());
            Assert.Equal(0, (await again.Ask(3030, 1010)).Code);
        }
        Assert.Contains(running.Log, line => line.Contains(nameof(Bag)));
        await running.Restart(meanwhile: () =>
        {
            using var store = new Store(running.Settings.StoreFile);
            Assert.Contains("""{"items":{"220""", store.Features(store.Player("name:tester")!.Value).Values);
        });
    }

    /// <summary>Kills a real server in the middle of play, and looks at what the next one knows.</summary>
    [Fact]
    public async Task A_kill_loses_nothing_that_was_confirmed()
    {
        var stop = TestContext.Current.CancellationToken;
        var folder = Directory.CreateTempSubdirectory("starstack-kill-").FullName;
        var random = new Random(5);
        int sent = 0, coins = 0, note = 0;
        for (int life = 0; life < 4; life++)
        {
            using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["serve", Path.Combine(folder, "players.db")])
            {
                RedirectStandardOutput = true,
                Environment = { ["DOTNET_EnableDiagnostics"] = "0" }, // killed, it would leave its debugger's pipes behind
            })!;
            await using var visitor = await Visitor.SignedIn((await process.StandardOutput.ReadLineAsync(stop))!);

            int keptCoins = (await visitor.Ask<NetRoleBaseInfo>()).gold;
            var notes = (await visitor.Ask<s2c_kvstore_get_info>()).kv_list;
            int keptNote = notes.Count == 0 ? 0 : int.Parse(notes[0].value);
            Assert.InRange(keptCoins, coins, sent);
            Assert.InRange(keptNote, note, sent);
            sent = coins = note = keptCoins;

            int end = coins + random.Next(50, 150);
            var hearing = Task.Run(async () =>
            {
                while (true)
                {
                    if ((await visitor.Hear()).Code == 0) coins++;
                    if ((await visitor.Hear()).Code == 0) note++;
                    if (coins == end) process.Kill();
                }
            }, stop);
            try
            {
                while (sent < end + 1000)
                {
                    sent++;
                    await visitor.Send(new ItemGmCmd("add_item", $"{Goods.Gold}_1"));
                    await visitor.Send(new c2s_kvstore_set_Info("coins", $"{sent}"));
                }
            }
            // A send that the kill interrupts throws one or the other.
            catch (Exception broken) when (broken is WebSocketException or OperationCanceledException) { }
            await Assert.ThrowsAsync<EndOfStreamException>(() => hearing);
            await process.WaitForExitAsync(stop);
        }
        Directory.Delete(folder, true);
    }
}
