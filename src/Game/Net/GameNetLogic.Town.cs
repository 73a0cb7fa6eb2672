using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Requests about the town. Two tell the server how much the cats at work help.</summary>
public sealed partial class GameNetLogic
{
    public void SendGetTownInfo() => Town(Empty, Protocol.GetTownInfo.proto_GetTownInfo);
    public void SendTownUnlockBuilding(int id) => Town(new TownUnlockBuilding(id), Protocol.GetTownInfo.proto_town_unlock_building);
    public void SendTownUpgradeBuilding(int id) => Town(new TownUnlockBuilding(id), Protocol.GetTownInfo.proto_town_upgrade_building);
    public void SendTownUpHero(HeroUpBuildSlot slot) => Town(slot, Protocol.GetTownInfo.proto_town_up_hero);
    public void SendTownDownHero(HeroUpBuildSlot slot) => Town(slot, Protocol.GetTownInfo.proto_town_down_hero);
    public void SendTownCollectProduce(int id) => Town(new TownUnlockBuilding(id), Protocol.GetTownInfo.proto_town_collect_produce);
    public void SendTownHireWorker(int id) => Town(new TownUnlockBuilding(id), Protocol.GetTownInfo.proto_town_hire_worker);

    /// <param name="efficiencies">The cats at work, and how much each one helps: a fraction, sent as hundredths of a percent.</param>
    public void SendTownRefreshProduce(int id, IEnumerable<(int Hero, float Efficiency)> efficiencies) =>
        Town(new TownRefreshProduce(id,
            [.. efficiencies.Select(e => new iikv((int)(GameHelp.RoundToTwoDecimals(e.Efficiency * 100) * 100), e.Hero))]),
            Protocol.GetTownInfo.proto_town_refresh_produce);

    public void SendGetTownInstituteInfo() => Institute(Empty, Protocol.TownInstituteInfo.proto_town_institute_get_info);

    /// <inheritdoc cref="SendTownRefreshProduce"/>
    public void SendTownInstituteUpgrade(int scienceId, IEnumerable<(int Hero, float Efficiency)> efficiencies) =>
        Institute(new SendTownInstituteUpgradeInfo(scienceId,
            [.. efficiencies.Select(e => new iikv((int)(GameHelp.RoundToFourDecimals(e.Efficiency) * 10000), e.Hero))]),
            Protocol.TownInstituteInfo.proto_town_institute_upgrade_science);
    public void SendTownInstituteFinish(int scienceId) =>
        Institute(new SendTownInstituteUpgradeInfo(scienceId, null),
            Protocol.TownInstituteInfo.proto_town_institute_finish_upgrade_science);
    public void SendTownInstituteSpeedUp(int scienceId) =>
        Institute(new SendTownInstituteSpeedup(scienceId), Protocol.TownInstituteInfo.proto_town_institute_speedup_upgrade_science);
    public void SendModuleSpeedup(int modId, int targetId, List<itemInfo> items) =>
        SendToServer(new SendModuleSpeedupInfo(modId, targetId, items), Protocol.Subdrys.proto_mod, Protocol.Subdrys.proto_subdry_speedup);

    public void SendTownBountyGetInfo() => Bounty(Empty, Protocol.TownBounty.proto_town_bounty_get_info);
    public void SendTownBountyBuyType(int type) =>
        Bounty(new TownBountyBuyType(type), Protocol.TownBounty.proto_town_bounty_buy_survey_paper);
    public void SendTownBountyRefreshType(int type) =>
        Bounty(new TownBountyRefreshType(type), Protocol.TownBounty.proto_town_bounty_refresh_mission);
    public void SendTownBountyStartMissione(int index, List<int> heroes) =>
        Bounty(new TownBountyStartMission(index, heroes), Protocol.TownBounty.proto_town_bounty_start_mission);
    public void SendTownBountyFinishMissione(int finishType, int index) =>
        Bounty(new TownBountyFinishMission(finishType, index), Protocol.TownBounty.proto_town_bounty_finish_mission);

    void Town(object data, int operation) => SendToServer(data, Protocol.GetTownInfo.proto_mod, operation);
    void Institute(object data, int operation) => SendToServer(data, Protocol.TownInstituteInfo.proto_mod, operation);
    void Bounty(object data, int operation) => SendToServer(data, Protocol.TownBounty.proto_mod, operation);
}
