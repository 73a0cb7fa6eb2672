namespace Starstack.Tables;

/// <summary>Idle rewards that come on top; not in use yet.</summary>
public sealed class afk_add_reward : Table<afk_add_reward>
{
    public int[] reward = [];
    public int obtain_second;
}
