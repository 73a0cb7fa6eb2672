namespace Starstack.Tables;

/// <summary>Attack area shapes.</summary>
[TableFile("attackRangeStyle")]
public sealed class AttackStyle : Table<AttackStyle>
{
    public string name = ""; // unused
    public string desc = ""; // unused
    public string rolePos = ""; // the role cell on the drawing grid: a row and a column in decimal joined by "_"
    public int dir; // styleDir, how the shape turns with the attack direction: 0 None (never turns), 2 Up
    public int targetType; // StyleTargetType: 0 Self: the area is placed on the caster's tile
    public int isFullScreen; // 1: on the main board the area is the whole board (war area and ready area)
    // the shape's cells, each a row and a column joined by "_" on the same drawing grid as rolePos
    public string[] gridList = [];
    public int roleCol; // computed: the column of rolePos (filled on first use; the file need not hold it)
    public int roleRow; // computed: the row of rolePos
    // computed: one offset per gridList cell, x = roleCol − cell column, y = roleRow − cell row
    public GridOffset[] gridVecList = [];
}
