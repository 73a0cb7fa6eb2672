namespace Starstack.Tables;

/// <summary>
/// What can happen between two rounds: 1 the quartermaster, 2 and 3 guests, 4 the merchant. Each comes with a row of its
/// own table, or for guests with their stars.
/// </summary>
public sealed class fight_random_type : Table<fight_random_type>
{
    [Text, Needed] public int name_langId;
    [Sprite] public string little_icon = "";
}
