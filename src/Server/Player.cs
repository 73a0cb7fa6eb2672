using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>One player as the server works on him: his features and what he is to be told.</summary>
sealed class Player(World world, long id, Dictionary<string, string> kept)
{
    readonly Dictionary<Type, Feature> features = [];

    /// <summary>What the present request has asked for, and may have changed.</summary>
    readonly HashSet<Type> inUse = [];

    public World World => world;
    public long Id => id;

    /// <summary>The connection that he plays through, if he does.</summary>
    public Connection? Connection { get; set; }

    /// <summary>What the present request tells him before its reply.</summary>
    public List<(int Module, int Operation, object Data)> Pushes { get; } = [];

    /// <summary>Whether goods have come or gone by the present request.</summary>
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

    /// <summary>For developers: a feature as a new player has it.</summary>
    public Feature Renew(Type type)
    {
        Get(type);
        return Begin(type);
    }

    Feature Begin(Type type)
    {
        // It is here before it starts: what it starts with may come through others that ask for it.
        var fresh = features[type] = Feature.Of(this, type, null);
        fresh.Start();
        fresh.Live(world.Calendar.Today);
        return fresh;
    }

    /// <summary>What is kept of a feature. A text that can't be read costs the player that feature, and no more.</summary>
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

    /// <summary>Goods come in. Heroes who are here already come as souls.</summary>
    public void Give(IEnumerable<itemInfo> goods, int source) => Change(Get<Heroes>().SoulsForDoubles(Goods.Merged(goods), source), source);

    /// <summary>Goods go out, or the request is refused and nothing does.</summary>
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

    /// <summary>The features that the present request has changed, as the store keeps them.</summary>
    public IEnumerable<(long Player, string Name, string Text)> Changes()
    {
        foreach (var type in inUse)
        {
            var (name, text) = (type.Name, Json.Write(features[type]));
            if (kept.GetValueOrDefault(name) != text) yield return (id, name, text);
        }
    }

    /// <summary>The changes are on disk.</summary>
    public void Saved(string name, string text) => kept[name] = text;

    /// <summary>Ends the present request. Undone features are read again when they are next asked for.</summary>
    public void Finish(bool undo)
    {
        if (undo)
            foreach (var type in inUse) features.Remove(type);
        inUse.Clear();
        Pushes.Clear();
    }
}
