using Starstack.Tables;

namespace Starstack.Server;

/// <summary>The town and its research.</summary>
sealed class Town : Feature
{
    public List<BuildingObj> buildings = [];
    public List<ScienceObj> sciences = [];

    [Handles(Protocol.GetTownInfo.proto_mod, Protocol.GetTownInfo.proto_GetTownInfo)]
    TownGetInfo Info() => new() { building_obj_list = buildings };

    [Handles(Protocol.TownInstituteInfo.proto_mod, Protocol.TownInstituteInfo.proto_town_institute_get_info)]
    NetRepeatTownInstituteInfo Research() => new() { science_obj_list = sciences };
}
