namespace Starstack.Tables;

/// <summary>
/// How units look. The id also names their sounds: "1101_atk_1", "1101_atk_hit_1", "1101_skill_1", "1101_skill_hit_1".
/// </summary>
public sealed class character_resoure : Table<character_resoure>
{
    [Sprite, Needed] public string head_res = "";
    [Template, Needed] public string model_res = "";
    [Needed] public float model_scale;
    public string body_res = ""; // unused
    public int skill_fragments; // above 1 the big skill has several movements, from "skillReady" to "skillEnd"
    public int hp_height; // unused
    [Template] public string die_res = "";
    public float die_scale;
    [Needed] public float shad_scale; // of the shadow on the board
}
