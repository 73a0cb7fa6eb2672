namespace Starstack.Tables;

/// <summary>Numbers for items that act when used.</summary>
public sealed class item_effect_supplement : Table<item_effect_supplement>
{
    public int speed_up_duration; // seconds of remaining production or research time that one piece removes
}
