namespace Starstack.Tables;

/// <summary>The quartermaster's rewards: one row for each group and level.</summary>
public sealed class fight_quartermaster_group : Table<fight_quartermaster_group>
{
    [Needed] public int group;
    [Refers(typeof(item), At = 0), Needed] public int[] reward = [];
    [Needed] public int level;
}
