namespace Starstack.Tables;

/// <summary>Unit visuals.</summary>
public sealed class character_resoure : Table<character_resoure>
{
    [SpriteName] public string head_res = ""; // head icon
    [TemplateName] public string model_res = ""; // skeletal model
    public float model_scale; // scale of the model on the board (multiplied by cat_merge.multiple for heroes)
    public string body_res = ""; // unused
    public int skill_fragments; // how the big skill animates: 1 or less, one skill animation
    public int hp_height; // unused
    [TemplateName] public string die_res = ""; // death effect; empty for none
    public float die_scale; // scale of the death effect
    public float shad_scale; // scale of the unit's shadow
}
