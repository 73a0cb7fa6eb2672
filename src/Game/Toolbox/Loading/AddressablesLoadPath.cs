namespace Starstack.Game;

/// <summary>The keys under which <see cref="Addressables"/> finds the game's content.</summary>
public static class AddressablesLoadPath
{
    public const string
        LoadPathHead = "Assets/Resources_moved/",
        SkillIconAtlas = LoadPathHead + "atlas_ui/skill_icon_atlas.spriteatlas",
        IconAtlas = LoadPathHead + "atlas_ui/icon_atlas.spriteatlas",
        CardAtlas = LoadPathHead + "atlas_ui/card_atlas.spriteatlas",
        ComAtlas = LoadPathHead + "atlas_ui/com_atlas.spriteatlas",
        ComBineAtlas = LoadPathHead + "atlas_ui/com_bine_atlas.spriteatlas",
        CommonAtlas = LoadPathHead + "atlas_ui/common_atlas.spriteatlas",
        EquitAtlas = LoadPathHead + "atlas_ui/equit_atlas.spriteatlas",
        GacaAtlas = LoadPathHead + "atlas_ui/gacha_atlas.spriteatlas",
        HeroLevelupAtlas = LoadPathHead + "atlas_ui/heroLevel_up_atlas.spriteatlas",
        LevelAtlas = LoadPathHead + "atlas_ui/level_atlas.spriteatlas",
        NewLevelAtlas = LoadPathHead + "atlas_ui/new_level_atlas.spriteatlas",
        TowerAtlas = LoadPathHead + "atlas_ui/tower_atlas.spriteatlas",
        NewCallCatAtlas = LoadPathHead + "atlas_ui/new_call_cat_atlas.spriteatlas",
        CopyAtlas = LoadPathHead + "atlas_ui/copy_atlas.spriteatlas",
        ShenDianAtlas = LoadPathHead + "atlas_ui/shen_dian_atlas.spriteatlas",

        // For single assets: {0} is a table's name, a resource's path or a place's picture.
        ConfigJsonPath = LoadPathHead + "config/json/{0}.json",
        ConfigAtkPath = LoadPathHead + "config/{0}.json",
        SoundPath = LoadPathHead + "{0}.mp3",
        ParefabUIPath = LoadPathHead + "{0}.prefab",
        SceneBaPath = LoadPathHead + "Image/sceneBg/{0}.jpg";

    /// <summary>The atlases worth loading before the first screen.</summary>
    public static readonly string[] PrestrainSpriteAtlass =
    [
        ComAtlas, CommonAtlas, IconAtlas, ComBineAtlas, LevelAtlas, EquitAtlas, HeroLevelupAtlas, TowerAtlas, GacaAtlas,
        NewCallCatAtlas, CopyAtlas, ShenDianAtlas, NewLevelAtlas,
    ];

    /// <summary>The digits used in fights.</summary>
    public static readonly string[] GameNumEffectPaths =
        [.. new[] { "Blue", "Green", "Purple", "White", "Yellow" }.Select(color => $"{LoadPathHead}prefab/UI/font/{color}Num.prefab")];

    /// <summary>The key for a path, the same for all kinds of assets.</summary>
    public static string GetAsyncLoadPath(string path) => LoadPathHead + path;

    public static string GetPrefabPath(string path) => GetAsyncLoadPath(path);
    public static string GetSpriteatlasPath(string path) => GetAsyncLoadPath(path);
    public static string GetSpritePNGPath(string path) => GetAsyncLoadPath(path);
    public static string GetJPGPath(string path) => GetAsyncLoadPath(path);
    public static string GetSoundPath(string path) => GetAsyncLoadPath(path);

    /// <summary>What follows the last "/".</summary>
    public static string GetSpritName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>The extension of a template or an atlas, told by a word in its path; empty for anything else.</summary>
    public static string GetSuffix(string path) =>
        path.Contains("prefab") ? ".prefab"
        : path.Contains("Image") ? ".spriteatlas"
        : "";
}
