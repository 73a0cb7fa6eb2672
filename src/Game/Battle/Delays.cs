using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A fight's delayed calls, by due time. Those due in the same step run in the order in which they were added.</summary>
sealed class Delays
{
    /// <summary>Ids aren't reused during a run, so one kept from an earlier fight cancels nothing in this one.</summary>
    static readonly PerRun<int> lastId = new(() => 0);

    readonly List<(long Due, int Id, Action Call)> waiting = [];

    public int Add(long due, Action call)
    {
        int at = waiting.Count;
        while (at > 0 && waiting[at - 1].Due > due) at--;
        waiting.Insert(at, (due, ++lastId.Value, call));
        return lastId.Value;
    }

    public void Remove(int id)
    {
        for (int i = 0; i < waiting.Count; i++)
            if (waiting[i].Id == id)
            {
                waiting.RemoveAt(i);
                return;
            }
    }

    public void Clear() => waiting.Clear();

    /// <summary>Runs the calls that are due. If one throws, the others still run.</summary>
    public void Run(long now)
    {
        while (waiting.Count > 0 && waiting[0].Due <= now)
        {
            var call = waiting[0].Call;
            waiting.RemoveAt(0);
            Stage.Current.Guard(call);
        }
    }
}
