namespace Starstack.Game;

/// <summary>What an effect that runs over many tiles notes about one of them. Its copies share the list of who stands there.</summary>
public struct GridInfo
{
    public int landId;
    public float intervalTime;
    public List<Entity>? list;
    public ObjectType objType;

    /// <summary>Whoever is through with it may give it back.</summary>
    public bool isAllowRelease;
}

/// <summary>Keeps notes about tiles for reuse, the longest kept first out, so that their lists needn't be made anew.</summary>
public sealed class GameLogicInfoPoolManager : Singleton<GameLogicInfoPoolManager>
{
    readonly Queue<GridInfo> _gridInfos = new();

    public GridInfo CreateGridInfo(float time, int landId)
    {
        _gridInfos.TryDequeue(out var known);
        return known with { landId = landId, intervalTime = time };
    }

    public void ReleaseGridInfo(GridInfo info)
    {
        info.list?.Clear();
        _gridInfos.Enqueue(info with { landId = -1, intervalTime = 0, isAllowRelease = false });
    }

    public override void Dispose() => _gridInfos.Clear();
}
