using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>One player: their features, and what the game has to be told.</summary>
sealed class Player(World world, long id, Dictionary<string, string> kept)
{
    readonly Dictionary<Type, Feature> features = [];

    /// <summary>The features that the current request has used and may have changed.</summary>
    readonly HashSet<Type> inUse = [];

    public World World => world;
    public long Id => id;

    /// <summary>The connection in use, if the player is here.</summary>
    public Connection? Connection { get; set; }

    /// <summary>What the current request sends before its reply.</summary>
    public List<(int Module, int Operation, object Data)> Pushes { get; } = [];

    /// <summary>Whether the current request has given or taken goods.</summary>
    public bool HasTraded => Pushes.Exists(push => push.Module == Protocol.Item.proto_mod);

    public T Get<T>() where T : Feature => (T)Get(typeof(T));

    public Feature Get(Type type)
    {
        world.Touch(this);
        inUse.Add(type);
        if (!features.TryGetValue(type, out var feature))
        {
            if (Read(type) is not { } kept) return Begin(type);
            features[type] = feature = kept;
        }
        feature.Live(world.Calendar.Today);
        return feature;
    }

    /// <summary>For developers: resets a feature to that of a new player.</summary>
    public Feature Reset(Type type)
    {
        Get(type);
        return Begin(type);
    }

    Feature Begin(Type type)
    {
        // Registered before it starts: while it starts, it may use other features that ask for this one.
        var fresh = features[type] = Feature.Of(this, type, null);
        fresh.Start();
        fresh.Live(world.Calendar.Today);
        return fresh;
    }

    /// <summary>Reads what is kept of a feature. If that fails, the player loses this feature and no other.</summary>
    Feature? Read(Type type)
    {
        if (!kept.TryGetValue(type.Name, out var text)) return null;
        try
        {
            return Feature.Of(this, type, text);
        }
        catch (JsonException)
        {
            world.PutAside(id, type.Name, text);
            return null;
        }
    }

    public void Push(int module, int operation, object data) => Pushes.Add((module, operation, data));

    public int Owned(int item) => Keeper(item).Owned(item);

    /// <summary>Gives goods. Heroes that the player already has come as souls.</summary>
    public void Give(IEnumerable<itemInfo> goods, int source) => Change(Get<Heroes>().SoulsForDoubles(Goods.Merged(goods), source), source);

    /// <summary>Takes goods, or refuses the request if any are missing.</summary>
    public void Pay(IEnumerable<itemInfo> price, int source)
    {
        var whole = Goods.Merged(price);
        foreach (var entry in whole) Refuse.Unless(entry.num > 0 && Owned(entry.id) >= entry.num, Refusal.NotEnough);
        Change([.. whole.Select(entry => new itemInfo(entry.id, -entry.num))], source);
    }

    void Change(List<itemInfo> goods, int source)
    {
        if (goods.Count == 0) return;
        foreach (var group in goods.GroupBy(entry => Keeper(entry.id))) group.Key.Change([.. group], source);
        Push(Protocol.Item.proto_mod, Protocol.Item.proto_item_change_info,
            new ChangeNetBaseInfo { change_item_list = goods, source = source });
    }

    Feature Keeper(int item) => Get(world.KeeperOf(world.Tables.Get<item>(item).OrUnknown(), this));

    /// <summary>The features that the current request has changed, as the store keeps them.</summary>
    public IEnumerable<(long Player, string Name, string Text)> Changes()
    {
        foreach (var type in inUse)
        {
            var (name, text) = (type.Name, Json.Write(features[type]));
            if (kept.GetValueOrDefault(name) != text) yield return (id, name, text);
        }
    }

    /// <summary>Records what the store now has of a feature.</summary>
    public void Saved(string name, string text) => kept[name] = text;

    /// <summary>Ends the current request. Undone features are read again when they are next needed.</summary>
    public void Finish(bool undo)
    {
        if (undo)
            foreach (var type in inUse) features.Remove(type);
        inUse.Clear();
        Pushes.Clear();
    }
}
