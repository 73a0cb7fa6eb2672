namespace Starstack.Tables;

/// <summary>Missions as they once were; not in use yet.</summary>
public sealed class town_bounty_task : Table<town_bounty_task>
{
    public int quality;
    public int task_nameId;
    public int[][] reward = [];
    public int need_time;
    public int bonus_camp;
}
