namespace Starstack.Tables;

/// <summary>What privilege cards do while they last.</summary>
public sealed class privilege_card_effect : Table<privilege_card_effect>
{
    public int type_effect; // unused
    public int[] effect_parameter = []; // unused
    public int parameter;
    public int privilege_type; // unused
    [Between(1, 2)] public int variable_format; // 1 plain numbers, 2 ten-thousandths
    public int group; // unused
}
