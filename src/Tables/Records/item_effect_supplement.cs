namespace Starstack.Tables;

/// <summary>Things that shorten waiting, by their item's id.</summary>
public sealed class item_effect_supplement : Table<item_effect_supplement>
{
    [Needed] public int speed_up_duration; // seconds
}
