namespace Starstack.Server;

/// <summary>Holds back the replies to some requests, to show what the game does while it waits for them.</summary>
sealed class HeldReplies
{
    readonly Lock gate = new();
    readonly HashSet<(int Module, int Operation)> held = [];
    readonly List<(Connection To, int Request, byte[] Reply)> late = [];

    /// <summary>The ids of the requests whose replies are held back.</summary>
    public int[] Requests
    {
        get
        {
            lock (gate) return [.. late.Select(one => one.Request)];
        }
    }

    public void Hold(int module, int operation)
    {
        lock (gate) held.Add((module, operation));
    }

    /// <summary>Sends all held replies, and stops holding any.</summary>
    public void Release()
    {
        lock (gate)
        {
            foreach (var (to, _, reply) in late) to.Post(reply);
            late.Clear();
            held.Clear();
        }
    }

    /// <summary>Sends a reply, or holds it back if its operation is held.</summary>
    public void Post(Connection to, Call call, byte[] reply)
    {
        lock (gate)
        {
            if (held.Contains((call.Module, call.Operation))) late.Add((to, call.Id, reply));
            else to.Post(reply);
        }
    }
}
