namespace Starstack.Tables;

/// <summary>Lines that gear worn in fights can roll.</summary>
public sealed class equip_skill : Table<equip_skill>
{
    public int type; // 1: attribute bonus; 2: buff; 3: cat-coin income
    public int[] parameter = []; // type 1: [attribute number, value]; type 2: [buff id]; type 3: [item id, amount]
    public int format; // 1: values are flat; 2: values are in 1/10000 (both for the type-1 value and for the description)
    [Text] public int des_langId; // description template, whose {0} receives the formatted value
    // entry 0 is the value shown in the description; when the list is missing, des is shown instead
    public int[] des_variable = [];
    public string des = ""; // the literal description used when des_variable is missing
}
