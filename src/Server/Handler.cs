using System.Reflection;
using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>A method that answers one request, and the feature that it belongs to.</summary>
sealed class Handler
{
    const BindingFlags Methods = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    readonly MethodInfo method;
    readonly int part;

    Handler(Type feature, MethodInfo method, HandlesAttribute mark)
    {
        (Feature, this.method, part) = (feature, method, mark.Part);
        (Module, Operation) = mark.Request;
        Body = method.GetParameters().SingleOrDefault()?.ParameterType;
    }

    /// <summary>All parts of the game that the server knows.</summary>
    public static IReadOnlyList<Type> Features { get; } =
        [.. typeof(Feature).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)
            .OrderBy(type => type.Name)];

    static readonly Dictionary<(int, int), Handler> all = (
        from feature in Features
        from method in feature.GetMethods(Methods)
        let mark = method.GetCustomAttribute<HandlesAttribute>()
        where mark != null
        select (mark.Request, new Handler(feature, method, mark))).ToDictionary();

    /// <summary>Every request that is answered.</summary>
    public static IReadOnlyCollection<Handler> All => all.Values;

    public Type Feature { get; }
    public int Module { get; }
    public int Operation { get; }

    /// <summary>The record that the request carries, if any.</summary>
    public Type? Body { get; }

    /// <summary>The reply's record; <see cref="void"/> if there is nothing to tell.</summary>
    public Type Reply => method.ReturnType;

    /// <summary>The handler of a request, if there is one.</summary>
    public static Handler? Find(int module, int operation) => all.GetValueOrDefault((module, operation));

    /// <summary>Rehearses a sign-in while the game starts, which compiles the code: the real one is answered at once.</summary>
    public static void Rehearse(ServerSettings settings)
    {
        using var store = new Store(StoreFile.InMemory);
        var world = new World(settings with { Log = _ => { } }, store);
        var player = world.Player(0);
        foreach (var feature in Features) player.Get(feature).SignedIn();
        foreach (var handler in all.Values.Where(handler => handler.Body == null && handler.Reply != typeof(void)))
            try
            {
                Json.Write(handler.Answer(player, default));
            }
            catch (RefusedException) { }
        store.Write([.. player.Changes()]);
    }

    /// <summary>
    /// Returns the reply's record; an empty one if there is nothing to tell. Players can look at parts of the game that they
    /// haven't reached yet, but nothing is paid or taken there.
    /// </summary>
    public object Answer(Player player, JsonElement data)
    {
        var reply = method.Invoke(player.Get(Feature), BindingFlags.DoNotWrapExceptions, null, Body == null ? null : [Read(data)], null);
        Refuse.Unless(!player.HasTraded || player.Get<Functions>().IsOpen(part), Refusal.Locked);
        return reply ?? new EmptyRequest();
    }

    public override string ToString() => $"{Feature.Name}.{method.Name}";

    object Read(JsonElement data)
    {
        try
        {
            return data.Deserialize(Body!, Json.Options).OrUnknown();
        }
        catch (JsonException)
        {
            throw new RefusedException(Refusal.NotPossible); // a number out of range, or a text instead of a list
        }
    }
}
