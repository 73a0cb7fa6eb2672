namespace Starstack.Tables;

/// <summary>The extra lines of equipment: grouped by group, ordered by quality; a piece has every line of its group whose quality is at most the piece's item.</summary>
public sealed class equipment_skill : Table<equipment_skill>
{
    public int group; // the equipment.group that the line belongs to
    public int quality; // the lowest item quality at which the line applies
    public int quality_high; // unused
    public int type; // 1: an attribute line; 2: a buff line
    public int[] skill = []; // type 1: [attribute number, value]; type 2: [buff id], shown by the buff's name
    public int format; // the format of a type-1 value
}
