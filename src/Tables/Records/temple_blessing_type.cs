namespace Starstack.Tables;

/// <summary>Kinds of blessings.</summary>
public sealed class temple_blessing_type : Table<temple_blessing_type>
{
    public int type_effect; // unused
    public int[] effect_parameter = []; // its attributes; needed only if there are several
    [Text, Needed] public int type_des_langId;
    [Between(1, 2)] public int variable_format; // 1 plain numbers, 2 ten-thousandths
    public int decima_point; // digits after the point of a percentage
}
