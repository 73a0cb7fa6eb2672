using System.Globalization;

namespace Starstack.Tables;

/// <summary>Prints a level of the campaign as a designer thinks of it: its rounds, who fights in them and how, and what it pays.</summary>
sealed class LevelReport(TableSet tables, TextWriter output)
{
    public void Print(level level)
    {
        Line($"level {level.id}, {string.Join('-', level.chapter)} of {Text(tables.Get<level_chapter>(level.chapter.At(0))?.name_langId)}");
        Line($"costs {Items([level.stamina_cost])}; hearts: {level.free_chall_times}, revivals: {level.revive_times}, more stars by difficulty: {string.Join(", ", level.difficulty_parameter)}");
        Line($"idle cats bring {Items(level.afk_base_reward)} a minute");
        var layouts = level.Rounds.Select(tables.Get<LevelInfo>).ToList();
        for (int i = 0; i < layouts.Count; i++) PrintRound(level, i, layouts[i]?.levelGridList ?? []);
        foreach (var monster in layouts.SelectMany(layout => Monsters(layout?.levelGridList ?? [])).Select(cell => tables.Get<monster>(cell.id)).OfType<monster>().Distinct())
            Print(monster);
        for (int difficulty = 1; tables.Get<level_reward>(LevelRewards.Row(level.id, difficulty)) is { } reward; difficulty++)
        {
            Line($"\ndifficulty {difficulty} pays");
            Line($"  each time {Items(LevelRewards.Pass(level, reward))}; {reward.cat_exp_number} experience for each hero");
            if (reward.first_reward.Length > 0) Line($"  once {Items(reward.first_reward)}");
        }
        Line("");
    }

    void PrintRound(level level, int index, LevelGridInfo[] cells)
    {
        Line($"\nround {index + 1}, {level.cat_coin.FirstOrDefault(pair => pair.At(0) == index).At(1)} coins");
        foreach (var group in Monsters(cells).GroupBy(cell => (cell.id, cell.starLv, cell.equipCount, cell.equipLvl)))
        {
            var gear = group.Key.equipCount > 0 ? $", {group.Key.equipCount} x gear of level {group.Key.equipLvl}" : "";
            Line($"  {group.Count()} x {Name(tables.Get<monster>(group.Key.id))}, stars: {group.Key.starLv + 1}{gear}");
        }
        foreach (var group in cells.Where(cell => cell.type == (int)LevelObjectType.Obstacle).GroupBy(cell => cell.id))
            Line($"  {group.Count()} x {tables.Get<roadblock>(group.Key)?.res} in the way");
        foreach (var happening in level.fight_random.Where(entry => entry.At(0) == index + 1))
            Line($"  then {Text(tables.Get<fight_random_type>(happening.At(1))?.name_langId)}");
    }

    void Print(monster monster)
    {
        var kind = monster.type switch { 2 => ", elite", 3 => ", boss", _ => "" };
        Line($"\n{Name(monster)}{kind}");
        Line($"  attack {monster.atk}, magic {monster.ap}, health {monster.max_hp}, attacks a second: {(monster.atk_speed / 100f).ToString(CultureInfo.InvariantCulture)}");
        foreach (var skill in monster.skill_id.Prepend(monster.normal_atk_id).Select(tables.Get<skill>).OfType<skill>())
        {
            Line($"  {Text(skill.name_id)}");
            if (skill.des_lang_id != 0) Line($"    {Text(skill.des_lang_id)}");
        }
    }

    static IEnumerable<LevelGridInfo> Monsters(LevelGridInfo[] cells) => cells.Where(cell => cell.type == (int)LevelObjectType.Enemy);

    string Name(monster? monster) => monster == null ? "?" : Text(monster.name_langId);

    string Items(int[][] pairs) => Items(pairs.Items());

    string Items(IEnumerable<itemInfo> items) => string.Join(", ", items.Select(item => $"{item.num} x {Text(tables.Get<item>(item.id)?.name_langId)}"));

    /// <summary>A text in all three languages.</summary>
    string Text(int? id) => tables.Get<language>(id ?? 0) is { } text ? $"{text.chinese} / {text.T_chinese} / {text.english}" : $"text {id}?";

    void Line(string text) => output.WriteLine(text);
}
