namespace Starstack.Tables;

/// <summary>One row per arena tier, in ascending order of integral.</summary>
public sealed class arena_tier : Table<arena_tier>
{
    public int ranl; // unused
    [Text] public int des_id; // tier's name; its {0} receives phase
    public int phase; // the grade number shown in the tier's name
    public string tier_icon = ""; // tier badge image
    public int integral; // points threshold of the tier: the lowest points value that belongs to it
    public int after_integral; // the target shown beside the player's points on a tier reward not yet reached
    [Items] public int[][] day_reward = []; // daily settlement reward of the tier
    [Items] public int[][] week_reward = []; // weekly settlement reward of the tier
    [Items] public int[][] tier_one_reward = []; // one-time reward for reaching the tier
}
