using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// One unit's walk, cell by cell. The unit reserves a cell before it enters, and frees the old one when it has left that for
/// good. When the next cell is taken, it stops and looks for another way.
/// </summary>
public sealed class MoveState(EntityInfo info)
{
    /// <summary>The width of a cell, in the measure of move speeds.</summary>
    const float gridWidth = 150;

    /// <summary>From this part of a step on, a unit counts as being on the next cell.</summary>
    const float Entered = 0.35f;

    /// <summary>For this many seconds, fewer in a fast fight, a unit waits for a way ahead rather than turn back.</summary>
    const double NoReturn = 1.5;

    readonly List<Cell> path = [];
    int index, currentLandId = -1, nextLandId = -1, lockLandId = -1, leftLandId = -1;
    double leftTime;
    float progress, progressFactor;
    bool isFinish = true;
    Vector3 from, to, newPosition;

    /// <summary>Whether the unit has a way to follow.</summary>
    public bool isInit { get; private set; }

    /// <summary>Whether it has just reached the middle of a cell.</summary>
    public bool isNextNode { get; private set; }

    public ModelDir getDir { get; private set; } = ModelDir.right;

    /// <summary>The tile that the unit counts as being on, and the next one; -1 when it stands.</summary>
    public int GetCurrentLandId => currentLandId;
    public int GetNextLandId => nextLandId;

    /// <summary>
    /// Sets out on a way whose first cell is the unit's own, unless it leads straight back: in a crowd the best way changes at
    /// every step, and units would run to and fro.
    /// </summary>
    public void Initialize(List<Cell> way)
    {
        if (MapManager.Map.GetTileLandId(way[1]) == leftLandId && (Fight.Current.Time - leftTime) * State.LevelEntitySpeed() < NoReturn)
            return;
        path.Clear();
        path.AddRange(way);
        (index, lockLandId, progress, isFinish, isNextNode) = (1, -1, 0, false, false);
        from = info.entityGo?.LocalPosition ?? info.localPosition;
        if (currentLandId == -1) currentLandId = info.landId;
        progressFactor = info.GetMoveSpeed() / gridWidth;
        if (progressFactor <= 0) OnResetAll();
        else if (NextNode()) isInit = true;
    }

    /// <summary>The unit's place after one more step.</summary>
    public Vector3 RunWalk()
    {
        progress += Fight.Step * progressFactor;
        while (progress >= 1)
        {
            if (index == path.Count)
            {
                currentLandId = nextLandId;
                isFinish = true;
                ClearLock();
                return to;
            }
            progress--;
            (from, currentLandId, isNextNode) = (to, nextLandId, true);
            if (!NextNode()) return newPosition = from;
        }
        if (currentLandId != nextLandId && progress > Entered)
        {
            MapManager.Map.UnLockMapTile(currentLandId, info.id);
            (leftLandId, leftTime) = (currentLandId, Fight.Current.Time);
            currentLandId = nextLandId;
        }
        else if (MapManager.Map.isLockTile(nextLandId, info.id))
        {
            OnResetAll();
            return newPosition;
        }
        return newPosition = Vector3.Lerp(from, to, progress);
    }

    /// <summary>Reserves the next cell of the way; when it is taken, the walk is over.</summary>
    bool NextNode()
    {
        var map = MapManager.Map;
        var next = path[index];
        int land = map.GetTileLandId(next);
        if (map.GetTileValue(next) > MapData.Free || map.isLockTile(land, info.id))
        {
            OnResetAll();
            return false;
        }
        Turn(map.GetMapTile(currentLandId).Column, next.Column);
        lockLandId = nextLandId = land;
        map.LockMapTile(land, info.id);
        to = AreaManager.instance.GetLandTilePosition(land);
        index++;
        return true;
    }

    /// <summary>Faces where it goes, or its target when it walks along a column.</summary>
    void Turn(int column, int nextColumn)
    {
        int ahead = nextColumn != column || GameHelp.GetTargetEntity(info.trackEnemyId) is not { } target
            ? nextColumn : MapManager.Map.GetMapTile(target.entityInfo.landId).Column;
        if (ahead != column) getDir = ahead > column ? ModelDir.right : ModelDir.left;
    }

    public void OnResetAll()
    {
        (isInit, isNextNode, isFinish) = (false, false, true);
        (currentLandId, nextLandId, progress) = (-1, -1, 0);
        path.Clear();
        ClearLock();
    }

    /// <summary>Frees the next cell, unless the unit is already on it.</summary>
    void ClearLock()
    {
        if (lockLandId != -1 && lockLandId != info.landId) MapManager.Map.UnLockMapTile(lockLandId, info.id);
        lockLandId = -1;
    }

    public void ResetNextNodeState() => isNextNode = false;

    /// <summary>Whether the unit can do something else now: it stands, or is in the middle of a cell.</summary>
    public bool CanChange()
    {
        if (progress >= 1) OnResetAll();
        return isFinish || isNextNode;
    }
}
