namespace Starstack.Engine;

/// <summary>Holds that stop something until the last one is removed.</summary>
public sealed class Holds
{
    readonly HashSet<object> holders = [];

    public bool Any => holders.Count > 0;

    /// <summary>Adds a hold; adding it twice changes nothing.</summary>
    public void Add(object holder) => holders.Add(holder);

    /// <summary>Removes a hold, if there is one.</summary>
    public void Remove(object holder) => holders.Remove(holder);
}
