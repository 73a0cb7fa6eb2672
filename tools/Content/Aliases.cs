using System.Text.Encodings.Web;
using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Content;

/// <summary>
/// Screens build some sprite names from numbers ("icon_21001", "prop_3"). This list says which picture each one means.
/// </summary>
static class Aliases
{
    static readonly JsonSerializerOptions OnePerLine =
        new() { WriteIndented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Write(string assets)
    {
        var names = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var tables = TableSet.FromFolder(assets);
        foreach (var thing in tables.All<item>()) names[$"icon_{thing.id}"] = thing.icon;
        foreach (var figure in tables.All<character_resoure>()) names.TryAdd($"icon_{figure.id}", figure.head_res);
        foreach (var career in tables.All<cat_career>()) names[$"professionType{career.id}"] = career.res;
        foreach (var camp in tables.All<cat_camp>()) names[$"common_icon_birthplace_{camp.id}"] = camp.res;
        foreach (var quality in tables.All<quality_res>())
            foreach (var frame in (string[])["prop", "heroProp", "common_prop_base", "common_prop_stroke", "iconBagBg", "iconBg"])
                names[$"{frame}_{quality.id}"] = quality.item_frame;
        // Monsters have more stars than cats ever get.
        for (int star = 1; star <= tables.All<monster>().Max(row => row.star_multiple.Length); star++)
            names[$"starLv{star}"] = $"star-badge-{star}";
        names["corner_icon_13"] = "hero-soul";
        // Chests of a chapter, and the idle chest as it fills.
        (names["home_survivalchest_close_1"], names["home_survivalchest_open"]) = ("chest-wood", "chest-wood-open");
        (names["home_survivalchest2_close"], names["home_survivalchest2_open"]) = ("chest-silver", "chest-silver-open");
        (names["gjjl_pic_rukou_1"], names["gjjl_pic_rukou_2"], names["gjjl_pic_rukou_3"]) =
            ("chest-gold", "chest-gold-open", "chest-gold-open");
        // The logo in each language.
        foreach (var (folder, logo) in ((string, string)[])[("China", "zh"), ("English", "en"), ("Tw", "tw")])
            names[$"Image/ALanguage/{folder}/loadName"] = $"logo-{logo}";
        // What lights up on a tile.
        (names["combine"], names["normalRange"], names["skillRange"]) = ("tile-highlight", "tile-attack-range", "tile-skill-range");
        // The home screen's tabs, which are drawn in the world.
        (names["btnPress"], names["btnRelease"]) = ("nav-tab-chosen", "nav-tab");
        foreach (var (i, icon) in ((string[])["shop", "heroes", "home", "adventure", "town"]).Index())
            names[$"min{i + 1}"] = names[$"max{i + 1}"] = $"icons/{icon}";
        // In front of texts about gains in a fight.
        (names["common_icon_gjpiaozi"], names["common_icon_fqpiaozi"], names["common_icon_gspiaozi"], names["common_icon_smpiaozi"]) =
            ("attack", "magic", "speed", "health");
        File.WriteAllText(Path.Combine(assets, "art", "aliases.json"), JsonSerializer.Serialize(names, OnePerLine) + "\n");
    }
}
