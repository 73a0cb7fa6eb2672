namespace Starstack.Tables;

/// <summary>One level of a building.</summary>
public sealed class town_building_upgrade : Table<town_building_upgrade>
{
    public int building_id; // the town building
    [Text] public int des_id; // a milestone line in the building's detail panel; 0 = no line
    public int level; // the level this row describes
    // cost of raising the building from this level to the next; the player must own the first pair
    public int[][] upgrade_consume = [];
    public int[][] basic_output = []; // the first pair: the produced item and its base output per minute at this level
    public int worker_number; // the number of workers the building can hold at this level
    public int building_addition; // production bonus of this level (a fraction added to the production multiplier)
    // for the castle: the level every secondary building must have reached before the castle can be raised
    public int other_building_level;
}
