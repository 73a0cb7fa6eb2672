namespace Starstack.Engine;

/// <summary>Who wants something to stand still. It goes on once the last of them has let go.</summary>
public sealed class Holds
{
    readonly HashSet<object> holders = [];

    public bool Any => holders.Count > 0;

    /// <summary>Holds it on somebody's behalf; saying so twice changes nothing.</summary>
    public void Add(object holder) => holders.Add(holder);

    /// <summary>Lets go; legal for somebody who doesn't hold it.</summary>
    public void Remove(object holder) => holders.Remove(holder);
}
