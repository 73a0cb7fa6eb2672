using Microsoft.Data.Sqlite;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// All players, and the one place where requests are handled: one at a time, each as a whole. Pushes go out before the
/// reply they belong to, and both only once the changes are stored.
/// </summary>
sealed class World(ServerSettings settings, Store store)
{
    /// <summary>A game that was silent for this many seconds has slept.</summary>
    const int Asleep = 600;

    readonly Lock gate = new();
    readonly Dictionary<long, Player> players = [];
    readonly HashSet<Player> touched = [];
    readonly Dictionary<int, Type> keepers = [];

    public ServerSettings Settings => settings;
    public TableSet Tables => settings.Tables;
    public Calendar Calendar { get; } = new(settings.Clock, store);
    public Random Random { get; } = new(settings.Seed);
    public HeldReplies HeldReplies { get; } = new();

    public Player Player(long id)
    {
        if (!players.TryGetValue(id, out var player)) players[id] = player = new Player(this, id, store.Features(id));
        return player;
    }

    public void Touch(Player player) => touched.Add(player);

    /// <summary>Keeps a feature's unreadable text under another name, so that it can be repaired.</summary>
    public void PutAside(long player, string feature, string text)
    {
        store.Write([(player, feature + " (unreadable)", text)]);
        settings.Log($"player {player}: {feature} can't be read from the store and starts empty; its text is kept as \"{feature} (unreadable)\"");
    }

    /// <summary>Finds the feature that keeps a kind of goods.</summary>
    public Type KeeperOf(item goods, Player player)
    {
        if (!keepers.TryGetValue(goods.id, out var keeper))
            keepers[goods.id] = keeper = Handler.Features.FirstOrDefault(type => player.Get(type).Keeps(goods)) ?? typeof(Bag);
        return keeper;
    }

    /// <summary>Answers a request from a signed-in player.</summary>
    public void Serve(Connection connection, Player player, Call call)
    {
        lock (gate)
        {
            if (player.Connection != connection) return; // signed in elsewhere since
            var known = (connection.Day, connection.Beat, connection.Fresh);
            bool done = Execute(connection, call, () =>
            {
                CatchUp(connection, player, call);
                var handler = Handler.Find(call.Module, call.Operation) ?? throw new RefusedException(Refusal.NotPossible);
                return handler.Answer(player, call.Data);
            });
            if (!done) (connection.Day, connection.Beat, connection.Fresh) = known; // nothing was pushed
        }
    }

    /// <summary>Pushes what a game can't know: that a day has begun, or what it missed while it was cut off.</summary>
    void CatchUp(Connection connection, Player player, Call call)
    {
        if (call.Is(Protocol.GameWay.proto_mod, Protocol.GameWay.heart))
        {
            // After its machine has slept, or its clock was set back, a game continues with outdated state, so everything is
            // pushed, as on a new day.
            if (connection.Day != Calendar.Today || Math.Abs(Calendar.Now - connection.Beat) >= Asleep)
                foreach (var feature in Handler.Features) player.Get(feature).PushState();
            (connection.Day, connection.Beat) = (Calendar.Today, Calendar.Now);
        }
        // A game that starts asks for everything, first who the player is; one that reconnects only asks for its online time.
        bool reconnects = call.Is(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info);
        if (connection.Fresh && reconnects)
            foreach (var feature in Handler.Features) player.Get(feature).PushMissed();
        connection.Fresh &= !reconnects && !call.Is(Protocol.Role.proto_mod, Protocol.Role.proto_roleInfo);
    }

    /// <summary>Answers a sign-in; returns null if it is refused.</summary>
    public Player? SignIn(Connection connection, Call call)
    {
        lock (gate)
        {
            Player? player = null;
            bool done = Execute(connection, call, () =>
            {
                player = Player(SignInRules.PlayerOf(settings, store, call.Data, Calendar.Now));
                foreach (var feature in Handler.Features) player.Get(feature).SignedIn();
                player.Pushes.Clear();
                return new NetPlayerInfo { role_id = player.Id, server_timestamp = Calendar.Now, is_ban = player.Get<Role>().banned };
            });
            if (!done || player == null) return null;
            if (player.Connection is { } other && other != connection) other.GiveWay();
            player.Connection = connection;
            (connection.Day, connection.Beat, connection.Fresh) = (Calendar.Today, Calendar.Now, true);
            settings.Log($"player {player.Id} signed in");
            return player;
        }
    }

    public void Leave(Connection connection, Player player)
    {
        lock (gate)
        {
            if (player.Connection != connection) return;
            player.Connection = null;
            settings.Log($"player {player.Id} disconnected");
        }
    }

    /// <summary>
    /// Finds the player of a token. An expired one counts while its player is here: a game that stays open signs in only once.
    /// </summary>
    public long? PlayerOfToken(string token) => AskStore(store => store.PlayerOfToken(token, Calendar.Now)
        ?? (store.PlayerOfToken(token, now: 0) is { } player && players.GetValueOrDefault(player)?.Connection != null ? player : null));

    /// <summary>Runs a query of the operator's platform on the store. It must not touch features.</summary>
    public T AskStore<T>(Func<Store, T> work)
    {
        try
        {
            lock (gate) return work(store);
        }
        catch (SqliteException fault)
        {
            settings.StoreFails(fault.Message);
            throw;
        }
    }

    /// <summary>Runs a change by the operator's platform to a player, online or not: as a whole or not at all.</summary>
    public bool DoFor(long id, Action<Player> work)
    {
        lock (gate)
        {
            bool done = false;
            try
            {
                work(Player(id));
                Commit();
                return done = true;
            }
            catch (RefusedException refused)
            {
                settings.Log($"refused a request of the platform: {refused.Why}");
                return false;
            }
            catch (SqliteException fault)
            {
                settings.StoreFails(fault.Message);
                throw;
            }
            finally
            {
                if (!done) Finish(undo: true);
            }
        }
    }

    bool Execute(Connection connection, Call call, Func<object> answer)
    {
        Refusal why;
        string note;
        try
        {
            var reply = Frame.Reply(call, answer());
            Commit(onlyReads: call.OnlyReads && !touched.Any(player => player.HasTraded));
            HeldReplies.Post(connection, call, reply);
            return true;
        }
        catch (RefusedException refused)
        {
            why = refused.Why;
            note = $"refused {call.Module}/{call.Operation}: {why}";
        }
        catch (SqliteException fault)
        {
            why = Refusal.Trouble;
            note = $"refused {call.Module}/{call.Operation}: {fault.Message}";
            settings.StoreFails(fault.Message);
        }
        catch (Exception fault)
        {
            why = Refusal.Trouble;
            note = $"fault in {call.Module}/{call.Operation}: {fault.GetType().Name} {fault.StackTrace}";
        }
        Finish(undo: true);
        settings.Log(note);
        HeldReplies.Post(connection, call, Frame.Refusal(call, why));
        return false;
    }

    /// <summary>Stores what has changed, then sends the pushes.</summary>
    /// <param name="onlyReads">Whether the request only reads: any change then came from passing time and will come again, so a
    /// full disk needn't stop it.</param>
    void Commit(bool onlyReads = false)
    {
        var pushes = touched.Where(player => player.Connection != null).SelectMany(player =>
            player.Pushes.Select(push => (player.Connection, Frame.Push(push.Module, push.Operation, push.Data)))).ToList();
        var changes = touched.SelectMany(player => player.Changes()).ToList();
        bool kept = true;
        try
        {
            store.Write(changes);
            foreach (var (id, name, text) in changes) Player(id).Saved(name, text);
        }
        catch (SqliteException fault) when (onlyReads)
        {
            kept = false;
            settings.StoreFails(fault.Message);
        }
        Finish(undo: !kept);
        foreach (var (to, frame) in pushes) to!.Post(frame);
    }

    void Finish(bool undo)
    {
        foreach (var player in touched) player.Finish(undo);
        touched.Clear();
    }
}
