using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Drive;

/// <summary>Tiles and units of the board by short names: "9,3" is a tile by row and column, "ginger" a unit by its looks or number, "ginger*2" one with two stars.</summary>
static class BoardPlace
{
    public static List<SceneObject> Match(string name)
    {
        var numbers = name.Split(',');
        if (numbers.Length == 2 && int.TryParse(numbers[0], out int row) && int.TryParse(numbers[1], out int column))
            return AreaManager.instance.getLandAreaTile(MapManager.Map.GetTileLandId(row, column, isExt: true)) is { landGo: { Shown: true } tile } ? [tile] : [];
        return [.. Units.Where(unit => name == Looks(unit) || name == $"{unit.entityInfo.resConfigId}" || name == Name(unit)).Select(unit => unit.entityInfo.entityGo).OfType<SceneObject>().Where(node => node.Shown)];
    }

    /// <summary>Who stands where, a line each.</summary>
    public static string List() => string.Join("\n", Units.OrderBy(unit => (unit.Cell.Row, unit.Cell.Column)).Select(unit => $"{unit.Cell.Row},{unit.Cell.Column} {Name(unit)}"));

    static IEnumerable<Entity> Units => GameCatManager.instance.GetAllEntities().Concat(GameEnemyManager.instance.GetEnemyList());

    static string Looks(Entity unit) => unit.entityInfo.modelRender?.Skeleton.Data.Name ?? "";

    static string Name(Entity unit) => $"{Looks(unit)}*{unit.entityInfo.baseAtrribute.starLv}";
}
