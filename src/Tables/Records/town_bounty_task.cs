namespace Starstack.Tables;

/// <summary>An older form of missions; not in use.</summary>
public sealed class town_bounty_task : Table<town_bounty_task>
{
    public int quality;
    public int task_nameId;
    public int[][] reward = [];
    public int need_time;
    public int bonus_camp;
}
