using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The monsters of the round: creates them, knows where they are, and takes them off the board when they have fallen.</summary>
public sealed class GameEnemyManager : Singleton<GameEnemyManager>
{
    readonly List<Entity> alive = [], fallen = [];
    readonly Dictionary<int, Entity> byId = [], byLand = [];

    /// <summary>The living monsters, oldest first.</summary>
    public IReadOnlyList<Entity> GetEnemyList() => alive;
    public Entity? GetEnemy(int id) => byId.GetValueOrDefault(id);
    public Entity? GetByLandIdEnemy(int landId) => byLand.GetValueOrDefault(landId);

    /// <summary>Called when a monster has moved from tile to tile.</summary>
    public void UpdateEnityAreaLand(int prevLandId, int landId, Entity monster)
    {
        RemoveLandIdEnemy(prevLandId, monster);
        byLand[landId] = monster;
    }

    void RemoveLandIdEnemy(int landId, Entity monster)
    {
        if (GetByLandIdEnemy(landId) == monster) byLand.Remove(landId);
    }

    /// <summary>Creates a monster of a round's layout, on a tile nearby if its own is taken.</summary>
    /// <param name="addStar">Stars that the level's difficulty adds.</param>
    /// <param name="offset">How far from its tile it waits for <see cref="OnMonsterEnter"/>. At 0 it falls from the sky.</param>
    public Entity? OnCreateMonster(LevelGridInfo place, int addStar, Vector3 offset = default)
    {
        int landId = MapManager.Map.GetTileLandId(place.Tile);
        if (GameHelp.GetGridEntity(landId) is { } taken && AStarFind.GetNewLandId(taken) is not -1 and var free) landId = free;
        return OnGenerate(landId, ConstConfig.testMonster ? ConstConfig.testMonsterId : place.id, place.starLv + 1 + addStar, null, offset,
            place.equipLvl, place.equipCount);
    }

    /// <summary>Creates a monster, with gear if it carries some.</summary>
    /// <param name="summonPosition">Where it appears when it is summoned.</param>
    public Entity? OnGenerate(int landId, int monsterId, int starLv, Vector3? summonPosition = null, Vector3 offset = default,
        int equipLv = 0, int equipCount = 0)
    {
        if (monster.Get(monsterId) is not { } row)
        {
            Stage.Current.Log.Error($"there is no monster {monsterId}");
            return null;
        }
        var unit = new EnemyEntity(row, starLv);
        unit.entityInfo.summonPosition = summonPosition;
        unit.createModelRes(landId, ModelDir.left, isShowAni: offset == default);
        // Only after it is built: OnClearEntity takes apart everything in these lists.
        byId[unit.entityInfo.id] = unit;
        alive.Add(unit);
        if (offset != default && unit.entityInfo.entityGo is { } node) node.Position += offset;
        if (equipCount > 0) unit.entityInfo.inWarEquipInfo.Wear(GetRandomEquip(equipLv, equipCount));
        if (unit.entityInfo.IsBoss && Fight.Current.Referee.CheckEndRound())
        {
            EventName.ShowBossHp.Raise(unit);
            EventName.CameraShake.Raise();
        }
        return unit;
    }

    /// <summary>Draws different pieces of gear of one level, at most as many as can be worn.</summary>
    static IEnumerable<EquipInfo> GetRandomEquip(int level, int count)
    {
        var pieces = equip.All.Where(row => row.level == level).Select(row => item.Get(row.id)).OfType<item>().ToArray();
        for (int i = 0; i < Math.Min(Math.Min(count, EntityEquipInfo.Places), pieces.Length); i++)
        {
            int drawn = Fight.Current.Chance.Range(i, pieces.Length);
            (pieces[i], pieces[drawn]) = (pieces[drawn], pieces[i]);
            yield return new EquipInfo(pieces[i], []);
        }
    }

    /// <summary>Sends out all monsters, then opens the round.</summary>
    public void OnStartFight()
    {
        // Some summon other monsters as they set out, so the list may grow.
        for (int i = 0; i < alive.Count; i++) alive[i].OnStartFight();
        Fight.Current.Referee.OnStartFight();
        Fight.Current.Referee.UpdateLiveMonsterNum(alive.Count, isCheck: false);
    }

    /// <summary>Takes a fallen monster off the board.</summary>
    public void OnRemoveEnemy(int id)
    {
        if (!byId.Remove(id, out var unit)) return;
        var info = unit.entityInfo;
        RemoveLandIdEnemy(info.landId, unit);
        GameEntityManager.instance.OnRemoveUpdate(unit);
        unit.OnDestroy(false);
        alive.Remove(unit);
        fallen.Add(unit);
        MapManager.Map.UnLockMapTile(info.landId, id);
        if (!State.isSkillEditor)
        {
            Fight.Current.Referee.OnMonsterFell(unit);
            Fight.Current.Referee.UpdateLiveMonsterNum(alive.Count, isCheck: true);
        }
        unit.OnDie();
    }

    /// <summary>Makes all monsters march in, as they do on the walk.</summary>
    public void OnMonsterEnter(float duration)
    {
        for (int i = 0; i < alive.Count; i++)
            alive[i].EnterLevelWarArea(alive[i].entityInfo.position, duration, isLast: i == alive.Count - 1);
    }

    /// <summary>Clears the board of monsters.</summary>
    public void OnClearEntity()
    {
        if (alive.Exists(unit => unit.entityInfo.IsBoss)) EventName.HideBossHp.Raise();
        foreach (var unit in alive)
        {
            unit.OnDestroy(true);
            MapManager.Map.UnLockMapTile(unit.entityInfo.landId, unit.entityInfo.id);
            unit.OnDie();
        }
        foreach (var unit in fallen)
            if (!unit.entityInfo.isDestroy) unit.OnDie();
        alive.Clear();
        fallen.Clear();
        byId.Clear();
        byLand.Clear();
    }

    public override void Dispose() => OnClearEntity();
}
