using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>The town with its institute and bounty hall, where work goes on between visits, and the cat gods of the temple.</summary>
sealed class Household(Account account, Trainer trainer)
{
    const int MostSteps = 60, Lumber = 22, SmallGlass = 22111, MediumGlass = 22112, LargeGlass = 22113;

    TableSet Tables => account.Tables;
    Server.Town Town => account.Get<Server.Town>();

    public void Run()
    {
        if (account.IsOpen(Openings.Town))
        {
            foreach (var row in Tables.All<town>()) Build(row);
            foreach (var building in Town.buildings.Where(building => Tables.Get<town>(building.id)!.building_output > 0).ToArray())
                account.Ask(net => net.SendTownCollectProduce(building.id));
            Steps.Repeat(() => Town.buildings.OrderBy(building => building.id != Lumber).ThenBy(building => building.lv), Raise, MostSteps);
            foreach (var building in Town.buildings.ToArray()) Staff(building);
            if (Town.LevelOf(TownBuildings.Institute) > 0)
                for (int i = 0; i < MostSteps && Research(); i++) { }
        }
        if (account.IsOpen(Openings.Bounties)) SendOnMissions();
        if (account.IsOpen(Openings.Temple)) RaiseGods();
    }

    void Build(town row)
    {
        if (Town.LevelOf(row.id) == 0 && account.IsOpen(row.function_id) && TownBuildings.CanBeBuilt(row, Tables.All<town>(), Town.LevelOf)
            && account.Has(row.unlock_consume.Items()))
            account.Ask(net => net.SendTownUnlockBuilding(row.id));
    }

    bool Raise(BuildingObj building)
    {
        int before = building.lv;
        if (Tables.Get<town_building_upgrade>(TownBuildings.Row(building.id, before)) is not { } step
            || Tables.Get<town_building_upgrade>(TownBuildings.Row(building.id, before + 1)) == null
            || TownBuildings.IsHeldBack(Tables.Get<town>(building.id)!, step, Tables.All<town>(), Town.LevelOf)
            || !account.Has(step.upgrade_consume.Items())) return false;
        account.Ask(net => net.SendTownUpgradeBuilding(building.id));
        return Town.LevelOf(building.id) > before;
    }

    /// <summary>Hires workers, as long as enough gold is left for the heroes, and fills free places with cats that have no other.</summary>
    void Staff(BuildingObj building)
    {
        var row = Tables.Get<town>(building.id)!;
        if (Tables.Get<town_building_upgrade>(TownBuildings.Row(building.id, building.lv)) is { } step
            && building.worker_num < step.worker_number
            && TownBuildings.NextWorker(Tables.All<town_recruitment>(), building.worker_num)!.consume.Items()
                .All(price => account.Owned(price.id) >= price.num + trainer.Reserve))
            account.Ask(net => net.SendTownHireWorker(building.id));
        foreach (int place in Enumerable.Range(1, row.garrison_levels.Length)
            .Where(place => TownBuildings.HasPlace(row, place, building.lv)))
            if (!building.hero_list.Exists(post => post.key == place)
                && account.Get<Heroes>().owned
                    .Where(hero => !Town.buildings.Exists(other => other.hero_list.Exists(post => post.value == hero.id)))
                    .MaxBy(hero => hero.lv) is { } free)
                account.Ask(net => net.SendTownUpHero(new HeroUpBuildSlot(free.id, building.id, place)));
    }

    /// <summary>
    /// Finishes research when its time is up, shortens it with the smallest hourglass that fits, or begins the quickest. Research
    /// for heroes counts as an hour shorter than it is, research for the idle chest as half an hour shorter.
    /// </summary>
    /// <returns>Whether there is more to do at once.</returns>
    bool Research()
    {
        if (Town.studied == 0)
        {
            var next = Tables.All<town_institute_science>()
                .Where(row => Town.ScienceLevel(row.id) < row.level_max
                    && Sciences.IsOpen(row, Town.ScienceLevel(row.id), Town.ScienceLevel, Town.LevelOf))
                .MinBy(row =>
                    row.base_duration + row.per_duration * Town.ScienceLevel(row.id) - (row.group == 2 ? 60 : row.group == 1 ? 30 : 0));
            if (next != null) account.Ask(net => net.SendTownInstituteUpgrade(next.id, []));
            return Town.studied != 0;
        }
        long left = Town.studyLeft - (account.Now - Town.studySeen);
        if (left <= 0)
        {
            account.Ask(net => net.SendTownInstituteFinish(Town.studied));
            return Town.studied == 0;
        }
        int glass = account.Owned(SmallGlass) > 0 ? SmallGlass
            : account.Owned(MediumGlass) > 0 && left > 1800 ? MediumGlass
            : account.Owned(LargeGlass) > 0 && left > 4 * 3600 ? LargeGlass
            : 0;
        if (glass != 0) account.Ask(net => net.SendModuleSpeedup(Protocol.TownInstituteInfo.proto_mod, Town.studied, [new(glass, 1)]));
        return glass != 0;
    }

    /// <summary>Sends cats on the best missions, those of the mission's camp first.</summary>
    void SendOnMissions()
    {
        account.Ask(net => net.SendTownBountyGetInfo());
        var hall = account.Get<BountyHall>();
        foreach (var mission in hall.missions
            .Where(mission => Bounties.StateOf(mission, Mission(mission), account.Now) == BountyType.BountyCanCollectReward).ToArray())
            account.Ask(net => net.SendTownBountyFinishMissione(0, mission.index));
        for (int i = 0; i < Bounties.PapersOfADay && account.Owned(Bounties.Paper) > 0; i++)
        {
            hall = account.Get<BountyHall>();
            var next = hall.missions.Where(mission => mission.finish_timestamp == 0).MaxBy(mission => Mission(mission).quality);
            int camp = next == null ? 0 : Mission(next).bonus_camp;
            List<int> cats =
                [.. account.Get<Heroes>().owned.Select(hero => hero.id).Except(hall.missions.SelectMany(mission => mission.hero_list))
                    .OrderByDescending(id => Tables.Get<cat>(id)!.camp == camp).Take(Bounties.Places)];
            if (cats.Count == 0) return;
            account.Ask(net => net.SendTownBountyStartMissione(next?.index ?? 0, cats));
        }
    }

    town_bounty_mission Mission(MissionObj mission) => Tables.Get<town_bounty_mission>(mission.mission_id)!;

    /// <summary>Spends the blessing points, always on the lowest god that can rise.</summary>
    void RaiseGods()
    {
        for (int i = 0; i < MostSteps && account.Owned(Goods.BlessingPoints) > 0; i++)
        {
            var levels = account.Get<Temple>().gods;
            var god = Tables.All<temple_catgod>().OrderBy(god => levels.GetValueOrDefault(god.id))
                .FirstOrDefault(god => Blessings.Rise([.. Blessings.Levels(Tables, god.id)], levels.GetValueOrDefault(god.id), 1, 1) == 1);
            if (god == null) return;
            account.Ask(net => net.SendTempleLvUp(god.id, 1));
        }
    }
}
