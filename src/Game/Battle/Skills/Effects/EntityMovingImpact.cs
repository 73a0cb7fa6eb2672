using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// An attacker's own dashes during an attack, one after the other: to its target and back, or to another tile. A stun
/// breaks them off.
/// </summary>
/// <param name="hits">Whether the skill hits units on the way there.</param>
public sealed class EntityMovingImpact(SkillData data, AttackLook look, Vector3 goal, bool hits) : AttackEffect(data, look)
{
    const int ThereAndBack = 1, ToFreeTile = 2;

    int next;
    Entity? last;
    Vector3 from, to;
    double start;
    float length;
    Action? arrive;
    bool returns;
    int reserved = -1;

    EntityInfo Info => Owner.entityInfo;

    /// <summary>Whether an attacker's first dash would take it to another tile.</summary>
    public static bool CanLeave(Entity owner, Vector3 goal, MovingImpact dash) =>
        GameHelp.GetFindLandId(owner.entityInfo.position
            + DefinedPaths.GetPathTargetNodeDir(owner.entityInfo.position, goal) * dash.distance)
            is not -1 and var land && land != owner.entityInfo.landId;

    protected override float Delay => 0;
    protected override void Begin()
    {
        // While the owner is held, MeleeEffect begins no second dash for its other targets.
        Owner.Hold(HeldBy.Dash);
        GoOn();
    }

    void GoOn()
    {
        if (next == Look.Dashes.Length) OnClearAll();
        else Later(Look.Dashes[next].delayTime * ConstConfig.oneThousandth, () => Dash(Look.Dashes[next++]));
    }

    void Dash(MovingImpact dash)
    {
        if (Owner.IsDie || Info.IsInterruptAll())
        {
            OnClearAll();
            return;
        }
        var home = Info.position;
        var way = DefinedPaths.GetPathTargetNodeDir(home, goal);
        var end = home + way * dash.distance;
        // A short lunge isn't stopped by a tile that is taken.
        bool stops = dash.penetrate == 1 && (dash.type == ToFreeTile || dash.distance > 1);
        int land = stops ? SkillHelp.FindDirDistanceImpenetrableLandId(home, end, Owner)
            : dash.type == ToFreeTile ? SkillHelp.FindDirDistanceMaxLandId(home, end, Owner)
            : -1;
        // The owner's own tile is no goal for a dash.
        if (land == Info.landId) land = -1;
        if (dash.type == ToFreeTile)
        {
            if (land == -1)
            {
                Settle(dash);
                return;
            }
            if (MapManager.Map.LockMapTile(land, Info.id)) reserved = land;
        }
        if (land != -1)
        {
            var tile = AreaManager.instance.GetLandWorldPosition(land);
            end = dash.type == ToFreeTile ? tile : home + way * Vector3.Distance(home, tile);
        }
        // The very next tile stops the owner, or none does: either way, it only lunges a little.
        else if (stops) end = home + way * 0.5f;
        Slide(end, dash, () =>
        {
            returns = dash.type == ThereAndBack;
            if (returns) Slide(home, dash, FinishDash);
            else Settle(dash);
        });
    }

    void Slide(Vector3 end, MovingImpact dash, Action then) =>
        (from, to, start, length, arrive) = (Owner.At, end, Fight.Current.Time, dash.moveTime * ConstConfig.oneThousandth, then);

    protected override void Step()
    {
        if (arrive is not { } then || Info.entityGo is not { } node) return;
        float part = length > 0 ? Math.Min(1, (float)(Fight.Current.Time - start) / length) : 1;
        node.Position = Vector3.Lerp(from, to, Ease.OutQuad(part));
        if (hits && !returns && SkillHelp.GetAtkEntity(Data, Owner.At) is { } struck && struck != last)
            GameHelp.ShowHitEffect(Data, last = struck);
        if (Owner.IsDie || Info.IsInterruptAll()) OnClearAll();
        else if (part >= 1)
        {
            arrive = null;
            then();
        }
    }

    /// <summary>Gives the owner the tile that it has reached, or sends it home if that isn't free.</summary>
    void StandHere()
    {
        int land = GameHelp.GetFindLandId(Owner.At);
        if (land == Info.landId || MapManager.Map.CheckReachable(land, Info.id)) Owner.SetLandId(land);
        else Owner.ResetPos();
    }

    /// <summary>Ends a dash where the owner is now. A monster may leave the board from there for good.</summary>
    void Settle(MovingImpact dash)
    {
        StandHere();
        if (dash.survive == 1 && Info.type == ObjectType.enemy)
        {
            Info.isRecycle = true;
            OnClearAll();
            Owner.Leave();
            if (State.isSkillEditor) EventName.EditorRemoveEntity.Raise(Info.id);
        }
        else FinishDash();
    }

    void FinishDash()
    {
        GiveBackTile();
        (returns, last) = (false, null);
        GoOn();
    }

    void GiveBackTile()
    {
        if (reserved != Info.landId) MapManager.Map.UnLockMapTile(reserved, Info.id);
        reserved = -1;
    }

    public override void OnClearAll()
    {
        if (IsOver) return;
        // Broken off on the way.
        if (arrive != null && !Owner.IsDie) StandHere();
        arrive = null;
        base.OnClearAll();
        GiveBackTile();
        Owner.LetGo(HeldBy.Dash);
    }
}
