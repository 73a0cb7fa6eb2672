namespace Starstack.Tables;

/// <summary>
/// What can happen between two rounds: 1 the quartermaster, 2 guests, 3 guests too shy to come in, 4 the merchant.
/// After the kind, a level's fight_random has a row of fight_quartermaster or fight_businessman, or the guests' stars.
/// </summary>
public sealed class fight_random_type : Table<fight_random_type>
{
    [Text, Needed] public int name_langId;
    [Sprite] public string little_icon = "";
}
