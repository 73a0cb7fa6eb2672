namespace Starstack.Game;

/// <summary>Values that tasks can read and change by name, without knowing who owns them.</summary>
public static class HTNWorld
{
    static readonly Dictionary<string, (Func<object> Get, Action<object> Set)> states = [];

    public static void AddState(string key, Func<object> getter, Action<object> setter) => states[key] = (getter, setter);

    public static void RemoveState(string key) => states.Remove(key);

    public static void UpdateState(string key, object value) => states[key].Set(value);

    public static T GetWorldState<T>(string key) => (T)states[key].Get();

    /// <summary>All values as they are now.</summary>
    public static Dictionary<string, object> CopyWorldState() => states.ToDictionary(state => state.Key, state => state.Value.Get());
}
