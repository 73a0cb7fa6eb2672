using System.Text.Json.Serialization;

namespace Starstack.Tables;

public enum LevelObjectType { Enemy = 2, Obstacle = 3, HeroMarkingStation = 4, MonsterMarkingStation = 5 }

/// <summary>A monster or obstacle in a round's layout.</summary>
public sealed class LevelGridInfo
{
    public string mapGrid = ""; // "row_column"; the row counts from 1, the column from 0
    [Refers(typeof(monster), When = nameof(type), Is = (int)LevelObjectType.Enemy)]
    [Refers(typeof(roadblock), When = nameof(type), Is = (int)LevelObjectType.Obstacle)]
    public int id;
    public int type; // see LevelObjectType
    public int starLv; // one less than the monster's star, before the level's difficulty is added
    public int equipCount; // gear that it wears and drops
    public int equipLvl;

    /// <summary>Its tile, counted from 0.</summary>
    [JsonIgnore]
    public Cell Tile
    {
        get
        {
            var written = Cell.Parse(mapGrid);
            return new Cell(written.Row - 1, written.Column);
        }
    }
}

/// <summary>A place for a hero or a monster on the side-scrolling map.</summary>
public sealed class stationGridInfo
{
    public string mapGrid = ""; // "row_column", both counted from 0
    public int index; // a hero stands on the station whose number is its position in the line-up
    public int type; // see LevelObjectType

    [JsonIgnore]
    public Cell Tile => Cell.Parse(mapGrid);
}

/// <summary>The columns and rows between a cell of an attack area and its unit.</summary>
public record struct GridOffset(int x, int y)
{
    public int x = x, y = y;
}
