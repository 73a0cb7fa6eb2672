using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A unit's target, and the way there.</summary>
public abstract partial class Entity
{
    /// <summary>The last way found. <see cref="MoveState.Initialize"/> copies it, so one list serves all units.</summary>
    static readonly List<Cell> way = [];

    bool planned;
    int startTimer = -1;

    /// <summary>Whether it waits: there is nowhere to go, or it stands where it wants to be.</summary>
    public bool isIdle;

    /// <summary>Its living foes, in the order in which they set out. In a match both sides are cats, so their camps decide.</summary>
    public IReadOnlyList<Entity> Foes => OfSide(own: false);

    /// <summary>Its living friends and itself, in the same order.</summary>
    public IReadOnlyList<Entity> Friends => OfSide(own: true);

    IReadOnlyList<Entity> OfSide(bool own)
    {
        bool cats = own == (entityInfo.type == ObjectType.hero);
        // In the skill editor units may not have set out for a fight.
        if (State.isSkillEditor) return GameHelp.FindEntityWidthTag(cats ? ConstConfig.TagsHero : ConstConfig.TagsMonster);
        if (State.currentWarType == WarType.PVP) return Fight.Current.Cats.GetCampEntitys(entityInfo.campType, own);
        return cats ? Fight.Current.Cats.GetWarAreaLiveCatEntitys() : GameEnemyManager.instance.GetEnemyList();
    }

    /// <summary>Whether another unit fights on its side.</summary>
    public bool IsFriend(Entity other) => (other.entityInfo.type, other.entityInfo.campType) == (entityInfo.type, entityInfo.campType);

    /// <summary>Called when the fight begins. The unit acts a moment later.</summary>
    public void OnStartFight()
    {
        const float Pause = 0.1f;
        if (!planned)
        {
            planned = true;
            hTN.Method(() => true, new EnityAtk(this)).Method(() => !isIdle, new EnityWalk(this)).Method(() => true, new EnityIdle(this));
        }
        StartFightAddAttribue();
        charSkillSystem.ParseBuff();
        SetEntityCtrlState(EntityCtrlState.War);
        Fight.Current.Cancel(startTimer);
        startTimer = Fight.Current.After(Pause, () =>
        {
            if (Fight.Current.Referee.IsOpen) GameEntityManager.instance.OnAddUpdate(this);
        });
    }

    /// <summary>Adds what a unit brings into the fight.</summary>
    protected virtual void StartFightAddAttribue() { }

    /// <summary>Looks for a way to its target.</summary>
    /// <param name="isNear">Whether the last search found none; cats then try something else.</param>
    public abstract void FindNewRoute(bool isNear);

    /// <summary>Forgets its way. True when it needs none, because a target is in reach.</summary>
    protected bool StopAndCheckReach()
    {
        moveState.OnResetAll();
        return CheckAttack();
    }

    /// <summary>Whether its big skill is for friends and can be paid: then the unit walks to one of them.</summary>
    /// <param name="target">Tests the target type in the skill's row.</param>
    protected bool WantsFriend(Func<int, bool> target) =>
        charSkillManager.curSkillData is { } skill && target(skill.baseSkillInfo.target_type) && charSkillManager.SkillCostCondition(skill);

    /// <summary>
    /// The nearest other unit in a straight line. Of equally near ones, cats prefer one to their right; monsters take the first.
    /// </summary>
    protected Entity? Nearest(IReadOnlyList<Entity> others, bool preferRight)
    {
        Entity? best = null;
        float nearest = 10000;
        for (int i = 0; i < others.Count; i++)
        {
            var other = others[i];
            if (other == this || other.IsDie || other.entityInfo is { isSwallowed: true } or { entityGo: null }) continue;
            float apart = DistanceTo(other);
            if (apart < nearest || preferRight && apart == nearest && other.At.X > At.X) (best, nearest) = (other, apart);
        }
        return best;
    }

    /// <summary>Where its object is in the world.</summary>
    public Vector3 At => entityInfo.entityGo?.Position ?? entityInfo.position;

    public float DistanceTo(Entity other) => Vector3.Distance(At, other.At);

    public Cell Cell => MapManager.Map.GetMapTile(entityInfo.landId);

    /// <summary>The cell where others will meet it: the next one if it is walking.</summary>
    public Cell GetSearchPoint() =>
        entityInfo.modelState == ModelState.Walk && moveState.GetNextLandId != -1
            ? MapManager.Map.GetMapTile(moveState.GetNextLandId) : Cell;

    /// <summary>Sets out for a unit, or for a cell on the way to it. False when there is no way.</summary>
    /// <param name="isAllow">Whether the way may lead through cells that others have reserved.</param>
    protected bool FindRoute(Entity target, bool isAllow = false, Cell? aside = null)
    {
        GameEntityManager.instance.Ways.Execute(Cell, aside ?? target.GetSearchPoint(), entityInfo.id, isAllow, way);
        // Developers can read the way of the selected unit.
        if (State.selectEntity == this) AStar.DisplayPath(way);
        if (way.Count > 1)
        {
            entityInfo.SetAttackTargetId(target.entityInfo.id, TargetKind.Walk);
            moveState.Initialize(way);
        }
        // The unit is already as near as it can get, so it only turns.
        else if (way.Count == 1) CountDir(target.entityInfo.landId);
        else EventName.FindRandomNearMonster.Raise(entityInfo.id);
        return way.Count > 0;
    }

    /// <summary>Turns the figure to a tile; one in the same column changes nothing.</summary>
    public void CountDir(int targetLandId)
    {
        int own = Cell.Column, other = MapManager.Map.GetMapTile(targetLandId).Column;
        if (own != other) SetModelDir(own < other ? ModelDir.right : ModelDir.left);
    }

    /// <summary>Aims at its target: that of its skill, else that of its attack, else the one it follows.</summary>
    public void OnTrackTarget()
    {
        var info = entityInfo;
        var target = Living(ref info.skillTargetId) ?? Living(ref info.attackEnemyId) ?? GameHelp.GetTargetEntity(info.trackEnemyId);
        if (target == null) return;
        CountAttackDir(target);
        if (info.modelState is not (ModelState.Idle or ModelState.Walk or ModelState.Hit)) spine?.SetTargetBone(target.entityInfo.position);

        static Entity? Living(ref int id)
        {
            if (id == -1) return null;
            if (GameHelp.GetTargetEntity(id) is { IsDie: false } found) return found;
            id = -1;
            return null;
        }
    }

    /// <summary>Aims attacks up, down, left or right: along the axis on which the target is farther away.</summary>
    void CountAttackDir(Entity target)
    {
        var (own, other) = (Cell, target.Cell);
        int across = other.Column - own.Column, down = other.Row - own.Row;
        if (Math.Abs(across) > Math.Abs(down) || entityInfo.isTwoDir)
        {
            if (across != 0) entityInfo.attackDir = across < 0 ? AttackDir.Left : AttackDir.Right;
        }
        else if (down != 0) entityInfo.attackDir = down < 0 ? AttackDir.Up : AttackDir.Down;
    }
}
