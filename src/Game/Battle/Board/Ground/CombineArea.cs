namespace Starstack.Game;

/// <summary>The shelf below the board, two rows of seven: which of its places are free, and in what order they fill.</summary>
public sealed class CombineArea
{
    /// <summary>How long after a place was freed those who wait for one come.</summary>
    const float Pause = 0.7f;

    const int NoRoomYet = 2032;

    /// <summary>All places in the order in which they were made, and by their position: column and, for the lower row, seven more.</summary>
    readonly List<int> all = [];
    readonly int[] byPosition = new int[ConstConfig.WarCompoundCount];
    readonly List<int> free = [];
    int timeHandler = -1;

    /// <summary>Somebody waits of whom the player hasn't heard.</summary>
    bool isNews;

    public IReadOnlyList<int> GetCombinePosList() => all;
    public int FreeCount => free.Count;

    /// <summary>Whether a place is left when all have come who wait for one.</summary>
    public bool HasRoom => free.Count > Waiting;

    static int Waiting => GameCatManager.instance.GetWaiting().Count + GameEquipManager.instance.WaitingForPlace;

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

    /// <summary>Has those come who wait for a place, here or in the fight: once for all places that come free together.</summary>
    public void CheckEmpty()
    {
        Fight.Current.Cancel(timeHandler);
        timeHandler = Fight.Current.After(Pause, Fill);
    }

    /// <summary>Somebody has to wait. Unless what goes on at this moment frees a place, the player hears so as soon as he can make room.</summary>
    public void Await()
    {
        isNews = true;
        CheckEmpty();
    }

    /// <summary>Those who wait come as far as there is room, cats before gear.</summary>
    public void Fill()
    {
        if (free.Count > 0) EventName.OnCombineHasEmpty.Raise();
        GameCatManager.instance.RunNotInitCat();
        GameEquipManager.instance.OnRunNotInitEquip();
        if (!isNews || State.worldState != WorldState.Combine || State.isResumeLevel) return;
        if (Waiting > 0) GameHelp.ShowTip(NoRoomYet);
        isNews = false;
    }

    public void OnReset()
    {
        free.Clear();
        free.AddRange(all);
        isNews = false;
    }
}
