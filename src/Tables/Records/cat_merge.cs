namespace Starstack.Tables;

/// <summary>Stars of cats on the board. Values are multiples of the cat's own.</summary>
public sealed class cat_merge : Table<cat_merge>
{
    [Between(1, 4)] public int steps; // skills read their lists at this entry
    public int recovery; // coins for recycling such a cat; -1 for none
    public int secondary_confirmation; // unused
    [Needed] public float atk;
    [Needed] public float ap;
    [Needed] public float hp;
    public float atk_speed; // the share of the speed that is added
    [Needed] public float multiple; // size
    public string star_res = ""; // unused
    public string star_res_big = ""; // unused
    public string star_anime = ""; // more than two letters: this star is celebrated
}
