namespace Starstack.Tables;

/// <summary>What the town's sciences can do.</summary>
public sealed class effect_type : Table<effect_type>
{
    // 1 attribute, 22 idle goods, 23 idle time, 25 shorter research, 26 output, 29 faster research, 30 storage; others do nothing
    [Needed] public int type_effect;
    public int[] effect_parameter = []; // [what it is for]: an attribute, item, building or group of sciences
    [Text, Needed] public int name_id;
    public int des_type; // 1 "+", otherwise "-"
    [Text, Needed] public int des_id;
    public int time_format; // the unit shown: 1 hours, 2 minutes, otherwise seconds
    [Between(1, 2)] public int variable_format; // 1 plain numbers, 2 ten-thousandths
}
