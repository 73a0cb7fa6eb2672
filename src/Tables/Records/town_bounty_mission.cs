namespace Starstack.Tables;

/// <summary>Missions on the notice board.</summary>
public sealed class town_bounty_mission : Table<town_bounty_mission>
{
    [Between(2, 4)] public int quality;
    [Text, Needed] public int task_nameId;
    [Items, Needed] public int[][] reward = [];
    [Needed] public int need_time; // seconds
    [Refers(typeof(cat_camp))] public int bonus_camp; // heroes of this camp bring more
}
