namespace Starstack.Tables;

/// <summary>When features open, what players are told before, and where "go there" leads.</summary>
static class OpeningRules
{
    const int ShopTab = 0, HeroesTab = 1, HomeTab = 2, SideModesTab = 3, TownTab = 4;

    /// <summary>A jump changes to the tab in its row, then opens its screen. Jumps of these kinds need the tab listed here.</summary>
    static readonly Dictionary<int, int> TabOfKind = new()
    {
        [1] = HeroesTab, [3] = HomeTab, [4] = HomeTab, [5] = HeroesTab, [7] = HomeTab, [8] = SideModesTab, [9] = SideModesTab,
        [10] = HeroesTab, [14] = TownTab, [15] = TownTab, [16] = TownTab, [17] = TownTab, [18] = TownTab, [19] = TownTab,
        [20] = TownTab, [23] = HomeTab, [26] = ShopTab, [28] = HeroesTab, [32] = ShopTab, [34] = HomeTab,
    };

    /// <summary>
    /// Jumps of these kinds open the screen named in their row, but with data that only the screen listed here understands.
    /// </summary>
    static readonly Dictionary<int, string> ScreenOfKind =
        new() { [3] = "mainCityLevel", [4] = "callMainPanel", [5] = "heroLevelUpPanel", [9] = "TowerPanel" };

    public static void Check(Inspection look)
    {
        look.Each<function_open>(row => CheckFeature(look, row));
        look.Each<ui_jump>(row => CheckJump(look, row));
    }

    static void CheckFeature(Inspection look, function_open row)
    {
        Check(nameof(row.open_condition), row.open_condition);
        Check(nameof(row.show_condition), row.show_condition);
        TextRules.Fills(look, row, nameof(row.des_variable), row.prompt_langId, row.des_variable);
        look.Must(row.prompt_langId > 0 || row.open_condition is [1, <= 1], row, nameof(row.prompt_langId),
            "needs a text for players who tap it too early");
        look.Must(row.play_video == 0 || row.function_des.Length > 0, row, nameof(row.function_des),
            "must say what the feature is good for, since play_video announces it");
        int[] told = row.open_condition is [2, var passed] ? look.Get<level>(passed)?.chapter ?? [] : row.open_condition[1..];
        look.Must(row.des_variable.Length == 0 || row.des_variable.SequenceEqual(told), row, nameof(row.des_variable),
            $"must be [{string.Join(", ", told)}], which is when it opens");

        void Check(string column, int[] condition)
        {
            look.Must(condition is [>= 0 and <= 2, _], row, column, "must be [1, team level], [2, level passed] or [0, 0] for never");
            if (condition is [2, var level]) look.Follow(row, Link.To<level>(column, level));
        }
    }

    static void CheckJump(Inspection look, ui_jump row)
    {
        look.Must(row.ui_type > 0, row, nameof(row.ui_type), "must be above 0, or it leads nowhere");
        look.Must(row.name == ScreenOfKind.GetValueOrDefault(row.ui_type, row.name), row, nameof(row.name),
            $"must be {ScreenOfKind.GetValueOrDefault(row.ui_type)} for ui_type {row.ui_type}");
        look.Must(row.selectPos == TabOfKind.GetValueOrDefault(row.ui_type, row.selectPos), row, nameof(row.selectPos),
            $"must be {TabOfKind.GetValueOrDefault(row.ui_type)} for ui_type {row.ui_type}");
        look.Must(row.default_page.All(char.IsAsciiDigit), row, nameof(row.default_page), "must be digits or empty");
        look.Must(row.ui_type is not (5 or 22 or 28) || row.default_page is "1" or "2" or "3", row,
            nameof(row.default_page), "must be 1, 2 or 3");
        look.Must(row.ui_type != 14 || row.default_page == ""
            || look.All<town>().Any(house => $"{house.id}" == row.default_page && house.building_output > 0),
            row, nameof(row.default_page), "must be a building that makes something, or empty");

        var tab = look.All<function_entrance>().Where(entrance => entrance.area == 1).OrderBy(entrance => entrance.position)
            .ElementAtOrDefault(row.selectPos);
        if (look.Get<function_open>(tab?.function_id ?? 0) is { open_condition: [2, var opens] }
            && look.Get<function_open>(row.functionId) is { } feature)
            look.Must(feature.open_condition is [0, _] || feature.open_condition is [2, var passed] && passed >= opens, row,
                nameof(row.functionId), "this feature opens before its tab does");
    }
}
