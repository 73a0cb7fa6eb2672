namespace Starstack.Tables;

/// <summary>Art per quality grade.</summary>
public sealed class quality_res : Table<quality_res>
{
    [Text] public int color_langId; // grade's colour name (shown in the hero skill view)
    public string color_parameter = ""; // unused
    [SpriteName] public string item_frame = ""; // item cell frame
    [SpriteName] public string item_bg = ""; // item cell background in reward lists, item cells and starter packs
    public string draw_hero_frame_bg = ""; // summon card background
    public string draw_hero_frame = ""; // unused
    public string draw_hero_backboard = ""; // summon card backboard
    public string draw_hero_shadow = ""; // summon card shadow
    public string draw_hero_bg = ""; // unused
    public string draw_prop_backboard = ""; // unused
    public string draw_hero_frame_star = ""; // unused
    public string draw_hero_light = ""; // unused
    public string draw_hero_name = ""; // unused
    public string draw_artifact_backboard = ""; // artifact summon card backboard
    public string draw_artifact__light = ""; // unused
    public string draw_artifact__frame = ""; // unused
    [SpriteName] public string love_hero_frame = ""; // frame of artifact, equipment and floating item cells
    public string info_name_bg = ""; // name background of a monster's info panel in battle
    public string draw_show_hero_bg = ""; // background of the new-hero show screen
    public string draw_show_light = ""; // light of the new-hero show screen
    public string draw_show_star = ""; // star of the new-hero show screen
    public string equipment_detail_topframe = ""; // top frame of the equipment detail panel
    public string equipment_skill_lock = ""; // lock mark of an equipment skill row
    public string equipment_skill_rhombus = ""; // rhombus mark of an equipment skill row
    public string equipment_skill_left_background = ""; // left background of an equipment skill row
    public string equipment_skill_background = ""; // background of an equipment skill row
    public string equipment_skill_locked_background = ""; // background of a locked equipment skill row
    public string equipment_skill_locked_left_background = ""; // left background of a locked equipment skill row
}
