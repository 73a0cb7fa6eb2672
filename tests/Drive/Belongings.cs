using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// What the game believes that its player owns and has reached. The server tells it anew at each sign-in, so it has to be the same
/// then; only stamina comes by itself.
/// </summary>
static class Belongings
{
    public static Dictionary<string, string> List()
    {
        var player = PlayerManager.instance.SelfPlayer;
        var levels = LevelManager.Instance.lvlLogic.levelParam;
        var all = item.All.Where(row => row.id != Goods.Stamina).ToDictionary(row => $"item {row.id}", row => $"{GameHelp.GetPropNum(row.id)}");
        foreach (var (name, things) in new (string, object)[]
        {
            ("name", player.PlayerName), ("experience", player.playerExp), ("last level", levels.finishLevelId),
            ("open parts", player.openFunctionList.Order()), ("chests taken", levels.treasureBoxList.Union(player.receivedBoxList).Order()), ("mail", player.emailList),
            ("main task", player.curMainTaskData), ("other tasks", player.taskGroups.Select(group => (group.Key, group.Value.CompleteTaskLv, group.Value.IsDone ? 0 : player.taskCurrentProcess.GetValueOrDefault(group.Value.Open.id)))),
            ("doors", player.lotteryDatas), ("cat gods", player.templeCatDatas.OrderBy(god => god.Key)), ("treasures in use", player.artifactInfo.artifact_formation_list),
            ("sciences", player.mainCityTechData.Values.Select(science => science.Level)),
            ("buildings", TownDataManger.Instance.AllBuildingObj.Values.Select(building => (building.id, building.lv, building.worker_num)).Order()),
        }) all[name] = Json.Write(things);
        foreach (var (id, hero) in player.heroDatas) all[$"hero {id}"] = Json.Write(hero.heroBaseInfo);
        foreach (var (uid, piece) in player.equipmentInfo.equipment_obj_list) all[$"gear {uid}"] = Json.Write(piece);
        foreach (var (uid, piece) in player.artifactInfo.artifact_obj_list) all[$"treasure {uid}"] = Json.Write(piece);
        return all;
    }
}
