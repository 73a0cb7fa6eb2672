namespace Starstack.Tables;

/// <summary>Tiers of the arena, from the lowest.</summary>
public sealed class arena_tier : Table<arena_tier>
{
    public int ranl; // unused
    [Text, Needed] public int des_id;
    public int phase; // the number in its name
    [Sprite, Needed] public string tier_icon = "";
    public int integral; // points that it begins at
    public int after_integral; // points shown as the goal of its reward
    [Items, Needed] public int[][] day_reward = [];
    [Items, Needed] public int[][] week_reward = [];
    [Items, Needed] public int[][] tier_one_reward = []; // once
}
