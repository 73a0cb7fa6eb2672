using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// What the game believes its player owns and has reached. The server sends it anew at each sign-in, so it has to be the same
/// then; only stamina grows by itself.
/// </summary>
static class Belongings
{
    public static Dictionary<string, string> List()
    {
        var all = item.All.Where(row => row.id != Goods.Stamina)
            .ToDictionary(row => $"item {row.id}", row => $"{GameHelp.GetPropNum(row.id)}");
        foreach (var (name, things) in new (string, object)[]
        {
            ("name", Player.PlayerName), ("experience", (Player.playerExp.Lv, Player.playerExp.TeamExperience)),
            ("last level", Levels.finishLevelId), ("open parts", Player.openFunctionList.Order()),
            ("chests taken", Levels.treasureBoxList.Union(Player.receivedBoxList).Order()),
            ("mail", Player.emailList), ("main task", Player.curMainTaskData),
            ("other tasks",
                Player.taskGroups.Select(group => (group.Key, group.Value.CompleteTaskLv,
                    group.Value.IsDone ? 0 : Player.taskCurrentProcess.GetValueOrDefault(group.Value.Open.id)))),
            ("doors", Player.lotteryDatas), ("cat gods", Player.templeCatDatas.OrderBy(god => god.Key)),
            ("treasures in use", Player.artifactInfo.artifact_formation_list),
            ("sciences", Player.mainCityTechData.Values.Select(science => science.Level)),
            ("buildings", Town.AllBuildingObj.Values.Select(building => (building.id, building.lv, building.worker_num)).Order()),
        }) all[name] = Json.Write(things);
        foreach (var (id, hero) in Player.heroDatas) all[$"hero {id}"] = Json.Write(hero.heroBaseInfo);
        foreach (var (uid, piece) in Player.equipmentInfo.equipment_obj_list) all[$"gear {uid}"] = Json.Write(piece);
        foreach (var (uid, piece) in Player.artifactInfo.artifact_obj_list) all[$"treasure {uid}"] = Json.Write(piece);
        return all;
    }
}
