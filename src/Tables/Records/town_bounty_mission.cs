namespace Starstack.Tables;

/// <summary>Bounty missions.</summary>
public sealed class town_bounty_mission : Table<town_bounty_mission>
{
    public int quality; // 2, 3 or 4: shown with text 3031, 3033 or 3034; other values show no text
    [Text] public int task_nameId; // mission's name
    [Items] public int[][] reward = []; // the reward; the mission row shows the first two pairs, the detail panel all pairs
    // duration of the mission (shown with the suffix "s"); the mission is done when the elapsed time exceeds it
    public int need_time;
    public int bonus_camp; // hero camp that earns the camp bonus
}
