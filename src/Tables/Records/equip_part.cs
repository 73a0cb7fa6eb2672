namespace Starstack.Tables;

/// <summary>Families of gear worn in fights.</summary>
public sealed class equip_part : Table<equip_part>
{
    public int group; // the equip.group that the row serves
    // equip_skill ids; a piece of this family whose item level has reached
    [Refers(typeof(equip_skill))] public int[] skill_list = [];
    public int[] skill_list_lv4 = []; // unused
}
