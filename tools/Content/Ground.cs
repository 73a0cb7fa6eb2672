namespace Starstack.Content;

/// <summary>What stands in the way: the obstacles of a fight, by their tiles.</summary>
static class Ground
{
    public static readonly string[]
        Posts = ["8_1", "8_5"],
        Hedge = ["7_3", "7_4", "7_5", "7_6"],
        Gate = ["7_0", "7_1", "7_5", "7_6"],
        Isles = ["6_3", "8_1", "8_5"],
        // One cat at a time: those that can't shoot over others wait.
        Corridor = ["7_0", "7_1", "7_2", "8_2", "7_4", "7_5", "7_6", "8_4"],
        Lane = ["6_2", "7_2", "8_2", "6_4", "7_4", "8_4"];
}
