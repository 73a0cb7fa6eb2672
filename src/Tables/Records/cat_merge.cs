namespace Starstack.Tables;

/// <summary>Board star levels.</summary>
public sealed class cat_merge : Table<cat_merge>
{
    public int steps; // the star step of this star level
    public int recovery; // in-level coins refunded when a hero of this star level is recycled on the board; -1 refunds nothing
    public int secondary_confirmation; // unused
    public float atk; // multiplier applied to the hero's composed physical attack at this star level
    public float ap; // multiplier applied to the composed magic attack
    public float hp; // multiplier applied to the composed maximum health
    public float atk_speed; // attack-speed bonus (fraction, added to the speed multiplier)
    public float multiple; // model size factor: the board model's scale is character_resoure.model_scale × multiple
    public string star_res = ""; // unused
    public string star_res_big = ""; // unused
    public string star_anime = ""; // only its length is read: when it holds more than 2 characters
}
