using System.Numerics;

namespace Starstack.Game;

/// <summary>Where a unit stands, and what holds it.</summary>
public abstract partial class Entity
{
    readonly MoveState moveState;

    /// <summary>How the map marks the unit's tile: as taken by a cat or by a monster.</summary>
    int TileMark => entityInfo.type == ObjectType.hero ? MapData.Cat : MapData.Monster;

    /// <summary>
    /// Gives the unit a tile, though its figure may still be on the way there. Its tile changes only here, because reservation
    /// and occupancy change with it.
    /// </summary>
    public void SetLandId(int landId)
    {
        var (info, map) = (entityInfo, MapManager.Map);
        if (landId == -1 || AreaManager.instance.getLandAreaTile(landId) is not { } land) return;
        (info.localPosition, info.position) = (land.landGo.LocalPosition, land.landGo.Position);
        int before = info.landId;
        ReportTile(before, landId);
        if (before != landId)
        {
            map.UnLockMapTile(before, info.id);
            FreeTile(before);
        }
        info.landId = landId;
        map.LockMapTile(landId, info.id);
        map.UpdateTileValue(landId, TileMark);
        SetOrder();
    }

    /// <summary>Takes its mark off a tile, unless another unit is already there.</summary>
    public void FreeTile(int landId)
    {
        if (GameHelp.GetGridEntity(landId) is not { } other || other == this) MapManager.Map.UpdateTileValue(landId, MapData.Free);
    }

    /// <summary>Reports its new tile to the manager of its kind.</summary>
    protected abstract void ReportTile(int before, int landId);

    /// <summary>Puts the unit on a tile.</summary>
    public void UpdateLandId(int landId)
    {
        if (AreaManager.instance.getLandAreaTile(landId) is not { } land) return;
        if (landId != entityInfo.landId) SetAreaType(land.areaType);
        SetLandId(landId);
        ResetPos();
    }

    /// <summary>Puts it back where it belongs.</summary>
    public void ResetPos() => SetlocalPosition(entityInfo.localPosition);

    void SetlocalPosition(Vector3 at)
    {
        if (entityInfo.entityGo is { } node) node.LocalPosition = at;
    }

    public void SetAreaType(CombineAreaType area)
    {
        bool changed = entityInfo.areaType != area;
        entityInfo.areaType = area;
        SetBarNode(area != CombineAreaType.Combine);
        UpdateSize();
        if (changed && entityInfo.isInit) EventName.EntityChangeAreaType.Raise(this);
    }

    public void SetEntityCtrlState(EntityCtrlState state)
    {
        entityInfo.entityCtrlState = state;
        SetDefenseNode();
    }

    /// <summary>Holds the unit: it stops where it is. Callers must let it go again, whatever happens.</summary>
    public void Hold(HeldBy who)
    {
        entityInfo.heldBy |= who;
        moveState.OnResetAll();
    }

    public void LetGo(HeldBy who) => entityInfo.heldBy &= ~who;

    /// <summary>Walks one step further.</summary>
    public void RunWalking()
    {
        if (!moveState.isInit || moveState.CanChange()) return;
        if (moveState.GetCurrentLandId != entityInfo.landId) SetLandId(moveState.GetCurrentLandId);
        entityInfo.SetModelDir(moveState.getDir);
        SetlocalPosition(moveState.RunWalk());
    }

    public MoveState GetMoveState() => moveState;
}
