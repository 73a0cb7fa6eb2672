namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class arena_atk_comparison : Table<arena_atk_comparison>
{
    public int ratio_R;
    public int atk_high_rate;
}
