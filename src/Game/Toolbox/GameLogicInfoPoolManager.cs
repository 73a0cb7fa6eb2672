namespace Starstack.Game;

/// <summary>An effect's notes about one of the many tiles it covers. Copies share the list of units there.</summary>
public struct GridInfo
{
    public int landId;
    public float intervalTime;
    public List<Entity>? list;
    public ObjectType objType;

    /// <summary>Whether this may be returned to the pool.</summary>
    public bool isAllowRelease;
}

/// <summary>Keeps notes about tiles for reuse, first in, first out, so that their lists needn't be made anew.</summary>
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
