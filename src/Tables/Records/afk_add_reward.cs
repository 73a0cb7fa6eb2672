namespace Starstack.Tables;

/// <summary>Extra idle rewards; not in use yet.</summary>
public sealed class afk_add_reward : Table<afk_add_reward>
{
    public int[] reward = [];
    public int obtain_second;
}
