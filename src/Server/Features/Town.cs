using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>
/// The town: buildings that keep working while the player is away. The output so far is counted before a building, its staff,
/// the research or a card changes, so each minute counts as the building was then. Cats help with the
/// strength they have when it is counted.
/// </summary>
sealed partial class Town : Feature
{
    public List<BuildingObj> buildings = [];
    public Dictionary<int, BuildingStore> stores = [];

    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_GetTownInfo)]
    TownGetInfo Info()
    {
        CountOutput();
        Player.Get<BountyHall>().PushMissionsUnderWay();
        return new() { building_obj_list = buildings };
    }

    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_unlock_building)]
    void Unlock(TownUnlockBuilding ask)
    {
        var row = Tables.Get<town>(ask.building_id).OrUnknown();
        Refuse.Unless(LevelOf(row.id) == 0, Refusal.AlreadyTaken);
        RefuseUnlessOpen(row.function_id);
        Refuse.Unless(TownBuildings.CanBeBuilt(row, Tables.All<town>(), LevelOf), Refusal.Locked);
        Pay(row.unlock_consume);
        Build(row.id, 1);
    }

    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_upgrade_building)]
    void Raise(TownUnlockBuilding ask)
    {
        var building = FindBuilding(ask.building_id);
        var step = Step(building).OrUnknown();
        Refuse.Unless(Tables.Get<town_building_upgrade>(TownBuildings.Row(building.id, building.lv + 1)) != null, Refusal.UsedUp);
        Refuse.Unless(!TownBuildings.IsHeldBack(Tables.Get<town>(building.id)!, step, Tables.All<town>(), LevelOf), Refusal.Locked);
        Pay(step.upgrade_consume);
        Build(building.id, building.lv + 1);
    }

    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_hire_worker)]
    void Hire(TownUnlockBuilding ask)
    {
        var building = FindBuilding(ask.building_id);
        Refuse.Unless(building.worker_num < Step(building).OrUnknown().worker_number, Refusal.UsedUp);
        Pay(TownBuildings.NextWorker(Tables.All<town_recruitment>(), building.worker_num).OrUnknown().consume);
        CountOutput(building);
        building.worker_num++;
        PushBuilding(building);
    }

    /// <summary>Puts a cat to work. A cat has only one place in town, and each place only one cat.</summary>
    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_up_hero)]
    void PutToWork(HeroUpBuildSlot ask)
    {
        var building = FindBuilding(ask.building_id);
        Refuse.Unless(TownBuildings.HasPlace(Tables.Get<town>(building.id)!, ask.position, building.lv), Refusal.Locked);
        Refuse.Unless(Player.Get<Heroes>().owned.Exists(hero => hero.id == ask.hero_id), Refusal.Unknown);
        CountOutput();
        foreach (var one in buildings)
            one.hero_list.RemoveAll(post => post.value == ask.hero_id || (one == building && post.key == ask.position));
        building.hero_list.Add(new(ask.hero_id, ask.position));
    }

    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_down_hero)]
    void StopWork(HeroUpBuildSlot ask)
    {
        var building = FindBuilding(ask.building_id);
        CountOutput(building);
        building.hero_list.RemoveAll(post => post.value == ask.hero_id && post.key == ask.position);
    }

    /// <summary>Empties a building's store. An empty one isn't refused: after a lost connection, the game may ask twice.</summary>
    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_collect_produce)]
    void Collect(TownUnlockBuilding ask)
    {
        var building = FindBuilding(ask.building_id);
        CountOutput(building);
        Player.Give(building.item_list, SourceType.TownProduce);
        var store = stores[building.id];
        store.made -= Math.Floor(store.made);
        building.save_produce_time = 0;
        building.item_list = [];
        building.last_collect_timestamp = (int)Now;
        PushBuilding(building);
    }

    /// <summary>Pushes a building's output. The game also reports how much its cats help, but the server works that out itself.</summary>
    [Handles(GetTownInfo.proto_mod, GetTownInfo.proto_town_refresh_produce)]
    void Refresh(TownRefreshProduce ask)
    {
        var building = FindBuilding(ask.building_id);
        CountOutput(building);
        PushBuilding(building);
    }

    /// <summary>Sets a building's level; a missing one is built.</summary>
    public void Build(int id, int level)
    {
        var building = buildings.Find(known => known.id == id);
        if (building == null) buildings.Add(building = new() { id = id });
        CountOutput(building);
        building.lv = level;
        if (id == TownBuildings.CastleId) Player.Get<Tasks>().Reach(TaskEvent.CastleLevel, level);
        PushBuilding(building);
    }

    /// <summary>
    /// Pushes buildings that now hold an hour's output, for the town's badge: the game only counts while it shows the town.
    /// </summary>
    public void PushGathered()
    {
        foreach (var building in buildings.Where(building => building.save_produce_time < TimeSpan.SecondsPerHour))
        {
            CountOutput(building);
            if (building.save_produce_time >= TimeSpan.SecondsPerHour) PushBuilding(building);
        }
    }

    /// <summary>Counts what all buildings have made up to now, before anything changes for them.</summary>
    public void CountOutput()
    {
        foreach (var building in buildings) CountOutput(building);
    }

    /// <summary>Counts what a building has made up to now, as far as its store holds it. The town's card helps until it ends.</summary>
    void CountOutput(BuildingObj building)
    {
        if (!stores.TryGetValue(building.id, out var store)) stores[building.id] = store = new() { until = Now };
        store.until = CountFrom(store.until);
        long passed = Now - store.until;
        var perks = Player.Get<Perks>();
        long withCard = Math.Clamp(perks.EndOf(PrivilegeCards.Town) - store.until, 0, passed);
        store.until = Now;
        if (Tables.Get<town>(building.id) is not { building_output: > 0 } row || Step(building) is not { } step) return;
        Make(withCard, perks.Value(PrivilegeCards.MoreOutput), perks.Value(PrivilegeCards.MoreStorage));
        Make(passed - withCard, 0, 0);
        building.item_list = store.made < 1 ? [] : [new(row.building_output, Goods.Capped((long)store.made))];

        void Make(long time, float more, float longer)
        {
            int room = TownBuildings.Storage(row, ScienceBonus(Sciences.MoreStorage, row.id).NumberValue, longer) * 60
                - building.save_produce_time;
            int seconds = (int)Math.Clamp(time, 0, Math.Max(0, room));
            building.save_produce_time += seconds;
            store.made += seconds / 60.0 * Output(building, step, more);
        }
    }

    float Output(BuildingObj building, town_building_upgrade step, float card)
    {
        int worker = Tables.Number(TownBuildings.WorkerRule, otherwise: 0);
        return TownBuildings.Output(step, building.worker_num, worker, HeroesHelp(building), card,
            ScienceBonus(Sciences.MoreOutput, building.id).PercentValue);
    }

    float HeroesHelp(BuildingObj building)
    {
        var owner = new HeroOwner(Player);
        return TownBuildings.HeroesHelp(building.hero_list.Select(post => HeroAttributes.Power(owner, post.value)),
            Tables.Get<sundry>(TownBuildings.HeroRule)?.parameter);
    }

    void Pay(int[][] price) => Player.Pay(price.Items().Where(entry => entry.num > 0), SourceType.Building);

    BuildingObj FindBuilding(int id) => buildings.Find(building => building.id == id).OrUnknown();

    public int LevelOf(int id) => buildings.Find(building => building.id == id)?.lv ?? 0;

    town_building_upgrade? Step(BuildingObj building) => Tables.Get<town_building_upgrade>(TownBuildings.Row(building.id, building.lv));

    void PushBuilding(BuildingObj building) =>
        Player.Push(GetTownInfo.proto_mod, GetTownInfo.proto_town_building_obj_update, new BuildingData { building_obj = building });
}
