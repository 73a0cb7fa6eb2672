using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>What the institute has found out.</summary>
sealed partial class Town
{
    public List<ScienceObj> sciences = [];

    [Handles(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_get_info)]
    NetRepeatTownInstituteInfo Research() => new() { science_obj_list = sciences };

    public int ScienceLevel(int id) => sciences.Find(science => science.id == id)?.lv ?? 0;

    /// <summary>For developers: a science as far as it goes.</summary>
    public void Learn(town_institute_science row)
    {
        foreach (var building in buildings) Work(building);
        sciences.RemoveAll(known => known.id == row.id);
        sciences.Add(new() { id = row.id, lv = row.level_max });
        Player.Push(TownInstituteInfo.proto_mod, TownInstituteInfo.proto_town_institute_science_obj_update, new NetRepeatTownInstituteScienceObjInfo { science_obj = sciences[^1] });
    }

    AttributeValue Learnt(int kind, int about) => Sciences.Sum(Tables, ScienceLevel, kind, about);
}
