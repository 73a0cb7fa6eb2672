namespace Starstack.Tables;

/// <summary>Levels of buildings: row 21005 is building 21 at level 5.</summary>
public sealed class town_building_upgrade : Table<town_building_upgrade>
{
    [Refers(typeof(town)), Needed] public int building_id;
    [Text] public int des_id; // what players gain from this level
    [Needed] public int level;
    [Price, Needed] public int[][] upgrade_consume = []; // for the next level
    [Items] public int[][] basic_output = []; // a minute
    public int worker_number;
    public int building_addition; // ten-thousandths more output, or faster research
    public int other_building_level; // the level that all others need before the castle rises
}
