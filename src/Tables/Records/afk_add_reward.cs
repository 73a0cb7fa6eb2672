namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class afk_add_reward : Table<afk_add_reward>
{
    public int[] reward = [];
    public int obtain_second;
}
