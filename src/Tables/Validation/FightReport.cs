using System.Globalization;

namespace Starstack.Tables;

/// <summary>
/// Prints fights as a designer thinks of them: a level with its rounds, who fights in them and how, and what it pays; skills
/// as players read them; what the quartermaster and the merchant offer.
/// </summary>
sealed class FightReport(TableSet tables, TextWriter output)
{
    public void Print(level level)
    {
        Line($"level {level.id}, {string.Join('-', level.chapter)} of {Text(tables.Get<level_chapter>(level.chapter.At(0))?.name_langId)}");
        Line($"costs {Items([level.stamina_cost])}; hearts: {level.free_chall_times}, revivals: {level.revive_times}, extra stars by difficulty: {string.Join(", ", level.difficulty_parameter)}");
        Line($"idle cats bring {Items(level.afk_base_reward)} a minute");
        var layouts = level.Rounds.Select(tables.Get<LevelInfo>).ToList();
        for (int i = 0; i < layouts.Count; i++) PrintRound(level, i, layouts[i]?.levelGridList ?? []);
        foreach (var monster in layouts.SelectMany(layout => Monsters(layout?.levelGridList ?? []))
            .Select(cell => tables.Get<monster>(cell.id)).OfType<monster>().Distinct())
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
        {
            var (kind, detail) = (happening.At(1), happening.At(2));
            var choice = kind switch
            {
                1 => ", a choice of three from",
                2 => $", a choice of three cats, stars: {detail}",
                4 => ", sells three of",
                _ => "",
            };
            Line($"  then {Text(tables.Get<fight_random_type>(kind)?.name_langId)}{choice}");
            if (kind == 1 && tables.Get<fight_quartermaster>(detail) is { } master) Print(master, "    ");
            if (kind == 4 && tables.Get<fight_businessman>(detail) is { } merchant) Print(merchant, "    ");
        }
    }

    void Print(monster monster)
    {
        var kind = monster.type switch { 2 => ", elite", 3 => ", boss", _ => "" };
        Line($"\n{Name(monster)}{kind}");
        Line($"  attack {monster.atk}, magic {monster.ap}, health {monster.max_hp}, attacks a second: {(monster.atk_speed / 100f).ToString(CultureInfo.InvariantCulture)}");
        foreach (var skill in monster.skill_id.Prepend(monster.normal_atk_id).Select(tables.Get<skill>).OfType<skill>())
        {
            Line($"  {Text(skill.name_id)}");
            Line($"    {Describe(skill, 1, monster.atk, monster.ap)}");
        }
    }

    /// <summary>Prints a skill at each star step that changes it.</summary>
    public void Print(skill skill, string indent)
    {
        string before = "";
        for (int step = 1; step <= SkillAmount.Steps; step++)
            if (Describe(skill, step) is var told && told != before) Line($"{indent}step {step}: {before = told}");
    }

    /// <summary>How much a skill does, and its description.</summary>
    string Describe(skill skill, int step, int atk = 0, int ap = 0)
    {
        var amount = SkillAmount.Of(skill, step);
        var parts = new[] { (amount.Attack / 100.0, "% of attack"), (amount.Magic / 100.0, "% of magic"), (amount.Flat, "") }
            .Where(part => part.Item1 != 0);
        var what = skill.function_type switch { 1 => "damage", 2 => "health", 3 => "mana", 4 => "shield", _ => "" };
        var sum = string.Join(" + ", parts.Select(part => part.Item1.ToString(CultureInfo.InvariantCulture) + part.Item2));
        if (sum.Length > 0 && atk + ap > 0) sum += $" = {amount.From(atk, ap)}";
        var text = skill.des_lang_id == 0 ? "" : Text(skill.des_lang_id, words => SkillTexts.Fill(words, skill, step, atk, ap));
        return string.Join("; ", new[] { $"{what} {sum}".Trim(), text }.Where(part => part.Length > 0));
    }

    /// <summary>Prints what a quartermaster draws from, with the weights.</summary>
    public void Print(fight_quartermaster master, string indent)
    {
        int all = master.Offers.Sum(offer => offer.Weight);
        foreach (var (group, weight) in master.Offers)
            Line($"{indent}{weight} of {all}: {Name(FightOffers.Item(tables.All<fight_quartermaster_group>(), group, master.level))}");
    }

    public void Print(fight_businessman merchant, string indent)
    {
        int all = merchant.Offers.Sum(offer => offer.Weight);
        foreach (var (id, weight) in merchant.Offers)
            if (tables.Get<fight_businessman_goods>(id) is { } goods)
                Line($"{indent}{weight} of {all}: {Name(goods.item_id)}, {goods.price} coins");
    }

    static IEnumerable<LevelGridInfo> Monsters(LevelGridInfo[] cells) => cells.Where(cell => cell.type == (int)LevelObjectType.Enemy);

    string Name(monster? monster) => monster == null ? "?" : Text(monster.name_langId);

    string Items(int[][] pairs) => Items(pairs.Items());

    string Items(IEnumerable<itemInfo> items) => string.Join(", ", items.Select(item => $"{item.num} x {Name(item.id)}"));

    string Name(int id) =>
        tables.Get<item>(id) is { } item
            ? Text(item.name_langId) + (item.type == ItemTypes.FightGear ? $", level {item.level}" : "") : $"item {id}?";

    /// <summary>A text in all three languages.</summary>
    string Text(int? id, Func<string, string>? fill = null) => tables.Get<language>(id ?? 0) is { } text
        ? string.Join(" / ", new[] { text.chinese, text.T_chinese, text.english }.Select(fill ?? (words => words))) : $"text {id}?";

    void Line(string text) => output.WriteLine(text);
}
