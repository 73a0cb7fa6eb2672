namespace Starstack.Tables;

/// <summary>Avatars.</summary>
public sealed class profile_photo : Table<profile_photo>
{
    public int show; // unused
    public int sort; // display order, ascending; the avatar panel lists the unlocked avatars first, then the locked ones
    public int atk; // unused
    public int ap; // unused
    public int atk_speed; // unused
    public int max_hp; // unused
}
