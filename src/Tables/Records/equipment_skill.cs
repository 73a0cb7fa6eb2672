namespace Starstack.Tables;

/// <summary>Lines of heroes' gear. Each piece has those of its slot up to its own quality.</summary>
public sealed class equipment_skill : Table<equipment_skill>
{
    [Between(1, 4)] public int group;
    [Between(1, 6)] public int quality;
    public int quality_high; // unused
    [Between(1, 2)] public int type; // 1 attribute, 2 buff
    [Refers(typeof(attribute_type), At = 0, When = nameof(type), Is = 1)]
    [Refers(typeof(buff), At = 0, When = nameof(type), Is = 2)]
    public int[] skill = []; // [attribute, value] or [buff]
    [Between(0, 2)] public int format; // 1 plain numbers, 2 ten-thousandths
}
