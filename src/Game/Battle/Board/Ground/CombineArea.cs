namespace Starstack.Game;

/// <summary>The shelf below the board, two rows of seven: which of its places are free, and in what order they fill.</summary>
public sealed class CombineArea
{
    /// <summary>How long after a place was freed those who wait for one come.</summary>
    const float Pause = 0.7f;

    /// <summary>All places in the order in which they were made, and by their position: column and, for the lower row, seven more.</summary>
    readonly List<int> all = [];
    readonly int[] byPosition = new int[ConstConfig.WarCompoundCount];
    readonly List<int> free = [];
    int timeHandler = -1;

    public IReadOnlyList<int> GetCombinePosList() => all;
    public int FreeCount => free.Count;

    /// <summary>Enters the next place.</summary>
    public void Add(int landId)
    {
        byPosition[ConstConfig.SortPosList[all.Count]] = landId;
        all.Add(landId);
        free.Add(landId);
    }

    /// <summary>Takes a free place: cats fill the shelf from the left, equipment from the right. -1 when there is none.</summary>
    public int Take(bool isEquip)
    {
        var order = ConstConfig.combineAreaSort;
        for (int i = 0; i < order.Length; i++)
        {
            int landId = byPosition[order[isEquip ? order.Length - 1 - i : i] - 1];
            if (free.Remove(landId)) return landId;
        }
        return -1;
    }

    public void Remove(int landId) => free.Remove(landId);

    public void Release(int landId)
    {
        if (!all.Contains(landId)) return;
        if (!free.Contains(landId)) free.Add(landId);
        CheckEmpty();
    }

    /// <summary>Has those come who wait for a place, once for all places that come free together.</summary>
    public void CheckEmpty()
    {
        if (free.Count == 0) return;
        Fight.Current.Cancel(timeHandler);
        timeHandler = Fight.Current.After(Pause, Fill);
    }

    /// <summary>Cats that wait come before gear that does.</summary>
    static void Fill()
    {
        EventName.OnCombineHasEmpty.Raise();
        GameCatManager.instance.RunNotInitCat();
        GameEquipManager.instance.OnRunNotInitEquip();
    }

    public void OnReset()
    {
        free.Clear();
        free.AddRange(all);
    }
}
