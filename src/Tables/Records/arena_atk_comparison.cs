namespace Starstack.Tables;

/// <summary>Chances by strength; not in use yet.</summary>
public sealed class arena_atk_comparison : Table<arena_atk_comparison>
{
    public int ratio_R;
    public int atk_high_rate;
}
