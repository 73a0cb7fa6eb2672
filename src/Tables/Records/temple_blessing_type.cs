namespace Starstack.Tables;

/// <summary>One row per blessing kind.</summary>
public sealed class temple_blessing_type : Table<temple_blessing_type>
{
    public int type_effect; // unused
    public int[] effect_parameter = []; // when it has more than one element
    [Text] public int type_des_langId; // blessing's description; its {0} receives the value
    public int variable_format; // 1 = values are plain numbers; 2 = values are fractions in ten-thousandths
    public int decima_point; // decimals shown for a value of format 2 (format "F{0}" with this number)
}
