using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>The buildings of the town, as rows of their table.</summary>
public enum ResourceType
{
    CastleBuild = 11, GoldBuild = 21, TrainingPlantBuild = 22, IronBuild = 23, ResearchBuild = 31, ExchangeCentre = 32, Temple = 33,
}

/// <summary>The town as the server knows it, and what its screens need to know. This file: buildings.</summary>
public sealed partial class TownDataManger : MonoSingleton<TownDataManger>
{
    public readonly Dictionary<int, BuildingObj> AllBuildingObj = [];

    /// <summary>The main tab in view: 0 shop, 1 heroes, 2 home, 3 side modes, 4 town, -1 none.</summary>
    public int selectPos => MainTabBarPanel.Position;

    /// <summary>Whether tips about items lead to where these are found: not in lessons, fights and their results.</summary>
    public bool isShowGetWays => selectPos >= 0 && Player.executeGuideId == 0;

    /// <summary>Whether counts and combat values show in full instead of "1.23k", for developers.</summary>
    public bool testAtt;

    /// <summary>Raised when a building has changed; 0 stands for all of them.</summary>
    public event Action<int>? BuildingChanged;

    public Dictionary<int, List<town_building_upgrade>> allBuildingDataList => field ??= ExcelManger.TownBuildingUpGroup();

    protected override void Init()
    {
        On<TownGetInfo>(Protocol.GetTownInfo.GetTownInfoServe(), OnInitBuildData);
        On<BuildingData>(Protocol.GetTownInfo.GeTownBuildingObjUpdate(), OnInitTownBuildingObjUpdate);
        To<TownUnlockBuilding>(Protocol.GetTownInfo.GetTownUnlockBuilding(), OnInitUnlockBuilding);
        On(Protocol.GetTownInfo.GetTownUpgradeBuilding(), () => EventName.BuildingUpgrade.Raise());
        On(Protocol.GetTownInfo.GeTownHireWorker(), () => EventName.BuildingAddWorker.Raise());
        AddPosts();
        AddBounties();
        AddCards();
        AddDraws();
        AddPower();
    }

    /// <summary>Called after each sign-in.</summary>
    public void OnInit()
    {
        townBountyGetInfo = new();
        Net.SendThousandDrawInfo();
        SendTownLogin();
    }

    public void SendTownLogin() => Net.SendGetTownInfo();

    /// <summary>Asks what a building has made by now.</summary>
    public void RefreshProduce(int buildingId) => Net.SendTownRefreshProduce(buildingId,
        (GetHeroUpBuildSlots(buildingId) ?? []).Select(slot => (slot.hero_id, GameHelp.GetSingleCatResearchEfficiency(slot.hero_id))));

    void OnInitBuildData(TownGetInfo info)
    {
        AllBuildingObj.Clear();
        slots.Clear();
        foreach (var building in info.building_obj_list)
        {
            AllBuildingObj[building.id] = building;
            slots[building.id] = [.. building.hero_list.Select(hero => new HeroUpBuildSlot(hero.value, building.id, hero.key))];
        }
        SignInCourse.Answered(LoginRequestInfo.resTownSignin);
        BuildingChanged?.Invoke(0);
        CalRedBuildPoint();
    }

    void OnInitTownBuildingObjUpdate(BuildingData info)
    {
        AllBuildingObj[info.building_obj.id] = info.building_obj;
        slots.TryAdd(info.building_obj.id, []); // a house that was just built has places for cats
        BuildingChanged?.Invoke(info.building_obj.id);
        CalRedBuildPoint();
    }

    /// <summary>Opens a building that is finished. The castle is built silently.</summary>
    void OnInitUnlockBuilding(TownUnlockBuilding asked)
    {
        GameUIManager.Close(UIModule.IsCanBuildPanel);
        int unLockId = asked.building_id;
        if (unLockId == TownBuildings.CastleId) return;
        GameSound.PlaySound(SoundIds.Grown);
        OpenJumpPanel(unLockId);
    }

    public BuildingObj? GetOneBuildObjData(int buildingId) => AllBuildingObj.GetValueOrDefault(buildingId);

    public bool HasInstitute => AllBuildingObj.ContainsKey((int)ResourceType.ResearchBuild);

    // What can be done
    static bool Affordable(int[][]? prices) => prices.Items().Take(1).All(GameHelp.CanAfford);

    town_building_upgrade? Step(int buildingId, int level) =>
        allBuildingDataList.GetValueOrDefault(buildingId, []).ElementAtOrDefault(level - 1);

    town_building_upgrade? Last(int buildingId) => allBuildingDataList.GetValueOrDefault(buildingId, []).LastOrDefault();

    public bool isCanUnLock(town row) => Affordable(row.unlock_consume);
    public bool isEoughLevelUpMaterial(town row, int level) => Affordable(Step(row.id, level)?.upgrade_consume);
    public bool isMaxBuildLevel(town row, int level) => Last(row.id)?.level == level;
    public bool CanAddWorker(int workers, town row, int level) => workers != Step(row.id, level)?.worker_number;
    public bool isMaxWorkerLevel(int workers, town row) => workers == Last(row.id)?.worker_number;
    public bool isEoughAddWorkerMaterial(int workers) => Affordable(TownBuildings.NextWorker(town_recruitment.All, workers)?.consume);

    /// <summary>Whether the castle holds a building back: none rises above it.</summary>
    public bool islimitSecondBuild(town row, int level) => row.building_type == town.BuiltByPlayer && IsHeldBack(row, level);

    /// <summary>Whether the other buildings hold the castle back: it waits until all have reached a level.</summary>
    public bool isLimitMainBuild(town row, int level) => row.building_type == town.Castle && IsHeldBack(row, level);

    bool IsHeldBack(town row, int level) =>
        Step(row.id, level) is { } step && TownBuildings.IsHeldBack(row, step, town.All, LevelOf);

    /// <summary>A building's level; 0 while it isn't built.</summary>
    public int LevelOf(int buildingId) => GetOneBuildObjData(buildingId)?.lv ?? 0;

    public bool isSlotHaveHero(town row, int position) => PostAt(row.id, position) != null;

    /// <summary>Where a cat can move in without turning another one out, from 1.</summary>
    public IEnumerable<int> FreePosts(town row, int level) =>
        Enumerable.Range(1, row.garrison_levels.Length)
            .Where(position => TownBuildings.HasPlace(row, position, level) && !isSlotHaveHero(row, position));

    /// <summary>Whether there is room for a cat, and a cat without a home.</summary>
    public bool haveSlot(town row, int level) => FreePosts(row, level).Any() && OwnHeroes().Any(id => HomeOf(id) == null);

    /// <summary>Whether the castle is high enough for a building.</summary>
    public bool CanBeBuilt(town row) => TownBuildings.CanBeBuilt(row, town.All, LevelOf);

    public bool CanLevelUp(town row, int level) =>
        !isMaxBuildLevel(row, level) && isEoughLevelUpMaterial(row, level) && !IsHeldBack(row, level);

    /// <summary>Updates the badge of the town: something can be raised, manned, collected or built.</summary>
    public void CalRedBuildPoint()
    {
        bool waits = AllBuildingObj.Values.Any(building => town.Get(building.id) is { } row
                && (CanLevelUp(row, building.lv) || haveSlot(row, building.lv) || building.save_produce_time >= TimeSpan.SecondsPerHour))
            || (AllBuildingObj.Count > 0
                && town.All.Any(row => row.building_type == town.BuiltByPlayer && !AllBuildingObj.ContainsKey(row.id)
                && CanBeBuilt(row) && isCanUnLock(row)))
            || GameHelp.CanUpgradeTemple();
        RedDotManager.instance.Set(RedConfig.mainCityTabRedPath, waits);
        MainCityRootRedFirst();
    }

    /// <summary>Lights the badge of a town without any buildings.</summary>
    public void MainCityRootRedFirst()
    {
        if (AllBuildingObj.Count == 0 && GameHelp.IsOpenFunctionPanelConfig(Openings.Town))
            RedDotManager.instance.Set(RedConfig.mainCityTabRedPath, 1);
    }

    /// <summary>Opens the screen of a building.</summary>
    public void OpenJumpPanel(int buildingId)
    {
        GameUIManager.Get<BuildTopPanel>()?.StopPointing();
        switch ((ResourceType)buildingId)
        {
            case ResourceType.ResearchBuild: GameUIManager.Open(UIModule.TechInstitutePanel, buildingId); break;
            case ResourceType.ExchangeCentre: SendGetTownBounty(); break;
            case ResourceType.Temple: GameUIManager.Open(UIModule.TempleMainPanel); break;
            default: GameUIManager.Open(UIModule.AllBuildLevelUpPanel, buildingId); break;
        }
    }
}
