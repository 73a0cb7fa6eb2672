using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the walk shows: the landscape, the heroes at their stations, and whom they meet.</summary>
public sealed class HorizontalLevelScene
{
    /// <summary>How far away monsters start marching in.</summary>
    const float Afar = 13;

    const int MonsterTime = 347;

    readonly Dictionary<int, int> stations = [];
    readonly Dictionary<int, Entity> heroes = [];
    SceneObject? sceneRoot;
    ExpeditionHelpNode? met;

    /// <summary>Makes the landscape once; between walks it is only hidden.</summary>
    public void LoadSceneRes()
    {
        if (sceneRoot == null)
        {
            sceneRoot = ResManager.Instance.LoadRes(ConstConfig.UIResRoot + "levelHorizontal/HorizontalLevel")!;
            HorizontalReadyAreaNode.OnInit(sceneRoot.Find("battleFieldNode")!);
            State.SetOtherLevelNode(sceneRoot);
            foreach (var station in HorizontalLevelInfo.Get(Expeditions.Stations)!.stationGridList.Where(station =>
                station.type == (int)LevelObjectType.HeroMarkingStation))
                stations.TryAdd(station.index, MapManager.Map.GetTileLandId(station.Tile));
        }
        sceneRoot.Active = true;
    }

    public void OnExitLevel()
    {
        RemoveNode();
        heroes.Clear();
        GameObjectTools.SetActive(sceneRoot, false);
    }

    /// <summary>Moves or stops the landscape and the heroes.</summary>
    public void SetWalking(bool walks)
    {
        (walks ? EventName.HorizontalBgMove : EventName.HorizontalBgPause).Raise();
        (walks ? EventName.HorizontalBgNearMove : EventName.HorizontalBgNearPause).Raise();
        foreach (var hero in heroes.Values) hero.SetModelAnimationState(walks ? ModelState.Walk : ModelState.Idle, isSkipAll: true);
    }

    /// <summary>Puts all heroes at their stations, healed, with their stars and the witches' soups in effect.</summary>
    public void OnInitCats()
    {
        GameCatManager.instance.OnResetCats();
        foreach (var hero in Walk.hero_position_obj_list)
            if (!heroes.ContainsKey(hero.id) && cat.Get(hero.id) is { } row)
                heroes[hero.id] = GameCatManager.instance.Place(row, hero.star, PlaceOf(hero));
        ShowHeroes();
    }

    /// <summary>
    /// Gives heroes the places, stars and soups that the server knows. The scene may differ from them after a failed move
    /// or a lost message. Does nothing during a fight.
    /// </summary>
    public void ShowHeroes()
    {
        if (State.worldState == WorldState.War) return;
        var placed = Walk.hero_position_obj_list.Where(hero => heroes.ContainsKey(hero.id))
            .Select(hero => (Unit: heroes[hero.id], Land: PlaceOf(hero), hero.star)).ToArray();
        foreach (var (unit, land, star) in placed)
        {
            if (unit.entityInfo.landId != land) CatMotion.MoveTo(unit, land);
            if (unit.Stars != star) unit.UpLevel(star - unit.Stars);
        }
        // If two heroes swap tiles, the second may mark the first one's new tile as free when it leaves, so all are marked again.
        foreach (var (unit, land, _) in placed) unit.SetLandId(land);
        OnTriggerBuff();
    }

    int PlaceOf(HeroPositionsInfo hero) => stations.GetValueOrDefault(hero.position, stations[1]);

    /// <summary>
    /// Gives the heroes the witches' soups again: they work during the whole run, though a fight's end removes all buffs.
    /// </summary>
    public void OnTriggerBuff()
    {
        foreach (var hero in heroes.Values)
        {
            // A soup already in effect would count twice.
            hero.ResetBaseInfo();
            foreach (var row in Walk.allBuffList.Select(buff.Get).OfType<buff>())
            {
                // The player is only shown what the last soup adds.
                hero.entityInfo.ForgetRises();
                BuffManager.instance.AddBuff(row, hero, hero);
                hero.UpateEntityInfo();
            }
        }
    }

    /// <summary>Shows or hides the heroes' and monsters' health, which only matters in fights.</summary>
    public void ShowBars(bool shown)
    {
        foreach (var unit in heroes.Values.Concat(GameEnemyManager.instance.GetEnemyList())) unit.SetBarNode(shown);
    }

    /// <summary>Shows what the last soup has done.</summary>
    public void ShowSoup()
    {
        OnTriggerBuff();
        foreach (var hero in heroes.Values) hero.ShowChangeAttribute();
    }

    /// <summary>The station of a tile; 0 if there is none.</summary>
    public int StationOf(int landId) => stations.FirstOrDefault(station => station.Value == landId).Key;

    /// <summary>Puts the monsters of a fight on the path.</summary>
    /// <param name="isMoveEnter">Whether they march in; the last one then reports their arrival.</param>
    public void OnInitLvSceneMonster(int layoutId, bool isMoveEnter)
    {
        EventName.HorizontalLvlInitMonster.Raise(layoutId);
        GameEnemyManager.instance.OnClearEntity();
        AreaManager.instance.ClearObstacles();
        var places = HorizontalLevelInfo.Get(layoutId)?.levelGridList ?? [];
        foreach (var obstacle in places.Where(place => place.type == (int)LevelObjectType.Obstacle))
            AreaManager.instance.AddObstacle(obstacle.id, obstacle.Tile);
        var monsters = places.Where(place => place.type == (int)LevelObjectType.Enemy).ToArray();
        if (monsters.Any(place => monster.Get(place.id)?.type == monster.Boss)) EventName.ShowBossTip.Raise();
        foreach (var place in monsters) GameEnemyManager.instance.OnCreateMonster(place, 0, new(isMoveEnter ? Afar : 0, 0, 0));
        if (!isMoveEnter) return;
        EventName.HorizontalLvlMonsterEnter.Raise(SecondsOf(MonsterTime));
        GameEnemyManager.instance.OnMonsterEnter(SecondsOf(MonsterTime));
    }

    /// <summary>Shows a box, or a character that doesn't fight.</summary>
    public void CreateNode(int kind, bool isMoveEnter)
    {
        RemoveNode();
        met =
            (kind is Expeditions.Box or Expeditions.LockedBox ? State.BoxNode : State.HelpNode)?.Find($"{kind}")?.Get<ExpeditionHelpNode>();
        int way = WayOf(kind);
        met?.OnInit(OffsetOf(way + 1), OffsetOf(way), SecondsOf(way + 2), isMoveEnter);
    }

    public void RemoveNode()
    {
        met?.Out();
        met = null;
    }

    /// <summary>The first of three rows of sundry: where each kind comes from, where it stays, and how long it takes.</summary>
    static int WayOf(int kind) => kind switch { Expeditions.Kitten => 344, Expeditions.Gambler => 348, Expeditions.Witch => 354, _ => 341 };

    static Vector3 OffsetOf(int row) =>
        sundry.Get(row)?.parameter_3.ElementAtOrDefault(0) is [var x, var y, var z] ? new Vector3(x, y, z) / 100 : default;

    static float SecondsOf(int row) => sundry.Number(row) / 100f;
}
