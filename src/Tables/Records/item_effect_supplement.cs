namespace Starstack.Tables;

/// <summary>Hourglasses that shorten research, by their item's id.</summary>
public sealed class item_effect_supplement : Table<item_effect_supplement>
{
    [Needed] public int speed_up_duration; // seconds
}
