namespace Starstack.Tables;

/// <summary>Lines that a family of gear can roll.</summary>
public sealed class equip_part : Table<equip_part>
{
    [Needed] public int group;
    [Refers(typeof(equip_skill)), Needed] public int[] skill_list = [];
    public int[] skill_list_lv4 = []; // unused
}
