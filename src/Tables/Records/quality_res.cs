namespace Starstack.Tables;

/// <summary>The colours of quality: grey, green, blue, purple, orange, red. Most columns name pictures.</summary>
public sealed class quality_res : Table<quality_res>
{
    [Text, Needed] public int color_langId;
    [Needed] public string color_parameter = ""; // the colour itself
    [Sprite, Needed] public string item_frame = "";
    public string item_bg = ""; // unused
    [Sprite] public string draw_hero_frame_bg = ""; // draw_...: cards of a summon
    public string draw_hero_frame = ""; // unused
    [Sprite] public string draw_hero_backboard = "";
    public string draw_hero_shadow = ""; // unused
    public string draw_hero_bg = ""; // unused
    public string draw_prop_backboard = ""; // unused
    public string draw_hero_frame_star = ""; // unused
    public string draw_hero_light = ""; // unused
    public string draw_hero_name = ""; // unused
    [Sprite] public string draw_artifact_backboard = "";
    public string draw_artifact__light = ""; // unused
    public string draw_artifact__frame = ""; // unused
    [Sprite, Needed] public string love_hero_frame = ""; // around gear and treasures
    [Sprite, Needed] public string info_name_bg = ""; // behind the names of units, and of heroes that present themselves
    [Sprite] public string draw_show_hero_bg = ""; // draw_show_...: a new hero presents itself
    public string draw_show_light = ""; // unused
    public string draw_show_star = ""; // unused
    public string equipment_detail_topframe = ""; // unused
    public string equipment_skill_lock = ""; // unused
    [Sprite] public string equipment_skill_rhombus = "";
    public string equipment_skill_left_background = ""; // unused
    public string equipment_skill_background = ""; // unused
    public string equipment_skill_locked_background = ""; // unused
    public string equipment_skill_locked_left_background = ""; // unused
}
