namespace Starstack.Tables;

/// <summary>One row per card effect.</summary>
public sealed class privilege_card_effect : Table<privilege_card_effect>
{
    public int type_effect; // unused
    public int[] effect_parameter = []; // unused
    public int parameter; // the effect's value
    public int privilege_type; // unused
    public int variable_format; // 1 = parameter is used unchanged
    public int group; // unused
}
