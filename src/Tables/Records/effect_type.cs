namespace Starstack.Tables;

/// <summary>What the town's sciences can do.</summary>
public sealed class effect_type : Table<effect_type>
{
    // 1 attribute, 2 buff, 3 mana, 4 better calls, 5 better merges, 6 reinforcements, 7 better supplies, 8 other supplies,
    // 9 star books, 10 coins, 11 cheaper merchants, 21 goods of levels, 22 idle goods, 23 idle time, 24 quick collections,
    // 25 shorter research, 26 output, 27 and 28 daily help, 29 faster research, 30 storage
    [Needed] public int type_effect;
    public int[] effect_parameter = []; // [attribute], or the group of sciences it is meant for
    [Text, Needed] public int name_id;
    public int des_type; // 1 "+", otherwise "-"
    [Text, Needed] public int des_id;
    public int time_format; // shown in 1 hours, 2 minutes, otherwise seconds
    [Between(1, 2)] public int variable_format; // 1 plain numbers, 2 ten-thousandths
}
