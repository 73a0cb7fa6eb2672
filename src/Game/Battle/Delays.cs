using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What a fight has put off, in the order of its time; what falls on the same step comes in the order in which it was asked for.</summary>
sealed class Delays
{
    /// <summary>Numbers count on through the run: who still holds one from a former fight ends nothing in this one.</summary>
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

    /// <summary>Calls all that is due. One that fails keeps no other from its turn.</summary>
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
