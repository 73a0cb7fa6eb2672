namespace Starstack.Tables;

/// <summary>Pictures for players. The id is also that of an item.</summary>
public sealed class profile_photo : Table<profile_photo>
{
    public int show; // unused
    public int sort;
    public int atk; // unused, like the rest
    public int ap;
    public int atk_speed;
    public int max_hp;
}
