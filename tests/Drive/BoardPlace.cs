using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Drive;

/// <summary>
/// Short names for what is on the board: "9,3" is the tile in row 9, column 3; "ginger" or "1101" means all units of that kind,
/// "ginger*2" only those with two stars; "bell-charm-1" is a piece of gear on the shelf.
/// </summary>
static class BoardPlace
{
    public static List<SceneObject> Match(string name)
    {
        var numbers = name.Split(',');
        if (numbers.Length == 2 && int.TryParse(numbers[0], out int row) && int.TryParse(numbers[1], out int column))
            return AreaManager.instance.getLandAreaTile(MapManager.Map.GetTileLandId(row, column, isExt: true))
                is { landGo: { Shown: true } tile } ? [tile] : [];
        var units = Units.Where(unit => name == Looks(unit) || name == $"{unit.entityInfo.resConfigId}" || name == Name(unit))
            .Select(unit => unit.entityInfo.entityGo);
        return [.. units.Concat(Gear.Where(piece => name == Name(piece.equipInfo)).Select(piece => piece.Object)).OfType<SceneObject>()
            .Where(node => node.Shown)];
    }

    /// <summary>Units with their tiles and gear, and what lies on the shelf, a line each.</summary>
    public static string List() => string.Join("\n",
        Units.Select(unit =>
            (unit.Cell, Name: string.Join(" + ", unit.entityInfo.inWarEquipInfo.GetEquipList().Select(Name).Prepend(Name(unit)))))
            .Concat(Gear.Select(piece => (Cell: MapManager.Map.GetMapTile(piece.equipInfo.landId), Name: Name(piece.equipInfo))))
            .OrderBy(thing => (thing.Cell.Row, thing.Cell.Column)).Select(thing => $"{thing.Cell.Row},{thing.Cell.Column} {thing.Name}"));

    static IEnumerable<Entity> Units => GameCatManager.instance.GetAllEntities().Concat(GameEnemyManager.instance.GetEnemyList());

    static IEnumerable<EquipNode> Gear => GameEquipManager.instance.GetCombineEquips();

    static string Name(EquipInfo piece) => piece.itemInfo.icon;

    static string Looks(Entity unit) => unit.entityInfo.modelRender?.Skeleton.Data.Name ?? "";

    static string Name(Entity unit) => $"{Looks(unit)}*{unit.entityInfo.baseAtrribute.starLv}";
}
