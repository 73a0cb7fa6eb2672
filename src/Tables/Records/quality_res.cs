namespace Starstack.Tables;

/// <summary>The colours of quality: grey, green, blue, purple, orange, red. All but the texts are pictures.</summary>
public sealed class quality_res : Table<quality_res>
{
    [Text, Needed] public int color_langId;
    [Needed] public string color_parameter = ""; // the colour itself
    [Sprite, Needed] public string item_frame = "";
    [Sprite, Needed] public string item_bg = "";
    [Sprite] public string draw_hero_frame_bg = ""; // draw_...: cards of a summon
    public string draw_hero_frame = ""; // unused
    [Sprite] public string draw_hero_backboard = "";
    [Sprite] public string draw_hero_shadow = "";
    public string draw_hero_bg = ""; // unused
    public string draw_prop_backboard = ""; // unused
    public string draw_hero_frame_star = ""; // unused
    public string draw_hero_light = ""; // unused
    public string draw_hero_name = ""; // unused
    [Sprite] public string draw_artifact_backboard = "";
    public string draw_artifact__light = ""; // unused
    public string draw_artifact__frame = ""; // unused
    [Sprite, Needed] public string love_hero_frame = ""; // gear, artifacts and things that float
    [Sprite] public string info_name_bg = ""; // behind a monster's name
    [Sprite] public string draw_show_hero_bg = ""; // draw_show_...: a new hero presents itself
    [Sprite] public string draw_show_light = "";
    [Sprite] public string draw_show_star = "";
    [Sprite] public string equipment_detail_topframe = "";
    [Sprite] public string equipment_skill_lock = "";
    [Sprite] public string equipment_skill_rhombus = "";
    [Sprite] public string equipment_skill_left_background = "";
    [Sprite] public string equipment_skill_background = "";
    [Sprite] public string equipment_skill_locked_background = "";
    [Sprite] public string equipment_skill_locked_left_background = "";
}
