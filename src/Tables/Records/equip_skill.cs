namespace Starstack.Tables;

/// <summary>Lines of gear worn in a fight.</summary>
public sealed class equip_skill : Table<equip_skill>
{
    [Between(1, 3)] public int type; // 1 attribute, 2 buff, 3 coins for each round
    [Refers(typeof(attribute_type), At = 0, When = nameof(type), Is = 1)]
    [Refers(typeof(buff), At = 0, When = nameof(type), Is = 2)]
    [Refers(typeof(item), At = 0, When = nameof(type), Is = 3)]
    [Needed] public int[] parameter = []; // [attribute, value], [buff] or [item, amount]
    [Between(1, 2)] public int format; // 1 plain numbers, 2 ten-thousandths
    [Text] public int des_langId;
    public int[] des_variable = []; // [value shown]; without it des is shown
    public string des = "";
}
