namespace Starstack.Game;

/// <summary>The shelf below the board, two rows of seven: which of its places are free, and in what order they fill.</summary>
public sealed class CombineArea
{
    /// <summary>How long a place stays free before something waiting takes it.</summary>
    const float Pause = 0.7f;

    const int NoRoomYet = 2032;

    /// <summary>All places in order of creation, and by position: 0 to 6 in the upper row, 7 to 13 in the lower one.</summary>
    readonly List<int> all = [];
    readonly int[] byPosition = new int[ConstConfig.WarCompoundCount];
    readonly List<int> free = [];
    int timeHandler = -1;

    /// <summary>Whether something waits that the player hasn't been told of.</summary>
    bool isNews;

    public IReadOnlyList<int> GetCombinePosList() => all;
    public int FreeCount => free.Count;

    /// <summary>Whether a place is left once everything waiting has come.</summary>
    public bool HasRoom => free.Count > Waiting;

    static int Waiting => GameCatManager.instance.GetWaiting().Count + GameEquipManager.instance.WaitingForPlace;

    /// <summary>Adds the next place.</summary>
    public void Add(int landId)
    {
        byPosition[ConstConfig.SortPosList[all.Count]] = landId;
        all.Add(landId);
        free.Add(landId);
    }

    /// <summary>Takes a free place: cats fill the shelf from the left, gear from the right. -1 if there is none.</summary>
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

    /// <summary>Soon fills free places, here and in the fight, with what waits. Another call starts the pause again.</summary>
    public void CheckEmpty()
    {
        Fight.Current.Cancel(timeHandler);
        timeHandler = Fight.Current.After(Pause, Fill);
    }

    /// <summary>
    /// Announces that something has to wait. Unless a place comes free first, players are told as soon as they can make
    /// room.
    /// </summary>
    public void AnnounceWaiting()
    {
        isNews = true;
        CheckEmpty();
    }

    /// <summary>Places what waits, as far as there is room: cats first, then gear.</summary>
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
