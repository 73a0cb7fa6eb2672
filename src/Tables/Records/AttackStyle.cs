using System.Text.Json.Serialization;

namespace Starstack.Tables;

/// <summary>Areas of attacks and effects, drawn on a small grid.</summary>
[TableFile("attackRangeStyle")]
public sealed class AttackStyle : Table<AttackStyle>
{
    public string name = ""; // unused
    public string desc = ""; // unused
    public string rolePos = ""; // "row_column" of the unit
    public int dir; // which way the unit faces in the drawing: 2 up, 3 right. The area turns with the unit; with 0 it never turns
    [Between(0, 2)] public int targetType; // what the area lies around: 0 the unit itself, 1 or 2 its target
    [Between(0, 1)] public int isFullScreen; // 1: the whole board
    public string[] gridList = []; // "row_column" of each cell, the nearest first
    public int roleCol; // the last three are worked out from the texts above, see Offsets
    public int roleRow;
    public GridOffset[] gridVecList = [];

    /// <summary>How far the unit's place lies from each cell.</summary>
    [JsonIgnore]
    public IReadOnlyList<GridOffset> Offsets
    {
        get
        {
            if (gridVecList.Length > 0 || rolePos.Length == 0) return gridVecList;
            (roleRow, roleCol) = Cell.Parse(rolePos);
            return gridVecList = [.. gridList.Select(Cell.Parse).Select(cell => new GridOffset(roleCol - cell.Column, roleRow - cell.Row))];
        }
    }
}
