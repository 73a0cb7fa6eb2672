using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// What the game believes that its player owns. The server tells it anew at each sign-in, so it has to be the same then; only
/// stamina comes by itself.
/// </summary>
static class Belongings
{
    static playerModel Player => PlayerManager.instance.SelfPlayer;

    public static Dictionary<string, string> List()
    {
        var all = item.All.Where(row => row.id != Goods.Stamina).ToDictionary(row => $"item {row.id}", row => $"{GameHelp.GetPropNum(row.id)}");
        all["team level"] = $"{Player.playerExp.Lv}";
        all["name"] = Player.PlayerName;
        all["open parts"] = string.Join(' ', Player.openFunctionList.Order());
        all["treasures in use"] = string.Join(' ', Player.artifactInfo.artifact_formation_list.OrderBy(slot => slot.key).Select(slot => slot.value));
        foreach (var (id, hero) in Player.heroDatas) all[$"hero {id}"] = Json.Write(hero.heroBaseInfo);
        foreach (var (uid, piece) in Player.equipmentInfo.equipment_obj_list) all[$"gear {uid}"] = Json.Write(piece);
        foreach (var (uid, piece) in Player.artifactInfo.artifact_obj_list) all[$"treasure {uid}"] = Json.Write(piece);
        return all;
    }
}
