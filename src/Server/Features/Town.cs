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

    /// <summary>For developers: a building at a level.</summary>
    public void Build(int id, int level)
    {
        var building = buildings.Find(known => known.id == id);
        if (building == null) buildings.Add(building = new() { id = id });
        building.lv = level;
        Player.Push(Protocol.GetTownInfo.proto_mod, Protocol.GetTownInfo.proto_town_building_obj_update, new BuildingData { building_obj = building });
    }

    /// <summary>For developers: a science as far as it goes.</summary>
    public void Learn(town_institute_science row)
    {
        sciences.RemoveAll(known => known.id == row.id);
        sciences.Add(new() { id = row.id, lv = row.level_max });
        Player.Push(Protocol.TownInstituteInfo.proto_mod, Protocol.TownInstituteInfo.proto_town_institute_science_obj_update, new NetRepeatTownInstituteScienceObjInfo { science_obj = sciences[^1] });
    }
}
