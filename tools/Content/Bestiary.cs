using Starstack.Tables;

namespace Starstack.Content;

/// <summary>A kind of monster. Attack and health are percent of the standard monster's; attacks a second in hundredths.</summary>
sealed record Kind(int Number, string Name, int Attack, int Health, int Speed, int Mana = 100, int ManaAtStart = 50, int Boss = 0, int AttackSpeed = 100)
{
    public int Model => 20000 + Number * 10 + 1;

    /// <summary>The row of a chapter: the same monster, grown up.</summary>
    public int Row(int chapter) => Model + chapter - 1;

    /// <summary>How much it can take before it stands in front.</summary>
    public int Sturdiness => Health;
}

/// <summary>All monsters, three rows each: one for every chapter.</summary>
static class Bestiary
{
    static readonly Kind[] Kinds =
    [
        new(1, "望望鼠", 100, 100, 250),
        new(2, "芝士骑士", 80, 160, 175),
        new(3, "叠叠果冻", 80, 100, 165),
        new(4, "茶壶蜗牛", 90, 110, 135),
        new(5, "勺子喜鹊", 110, 60, 330, Mana: 60, ManaAtStart: 40),
        new(6, "牛气甲虫", 130, 180, 215),
        new(7, "火爆辣椒", 90, 70, 300, Mana: 60, ManaAtStart: 40),
        new(8, "奶酪法师", 110, 80, 215, ManaAtStart: 60),
        new(9, "蘑菇拳王", 120, 130, 230),
        new(10, "闹钟蝙蝠", 50, 50, 375, ManaAtStart: 40),
        new(11, "落单袜子", 100, 70, 250),
        new(12, "毛线小妖", 90, 120, 230),
        new(13, "多靴毛虫", 70, 150, 215, ManaAtStart: 60),
        new(14, "扫地先生", 80, 140, 375, ManaAtStart: 60),
        new(15, "鸭鸭上将", 90, 110, 200, ManaAtStart: 60),
        new(16, "水管螃蟹", 110, 130, 230, ManaAtStart: 60),
        new(17, "插头电鳗", 80, 90, 215),
        new(18, "喷喷瓶", 70, 90, 215, ManaAtStart: 60),
        new(19, "抱抱仙人掌", 70, 160, 175),
        new(20, "散步鱼缸", 90, 70, 275, ManaAtStart: 60),
        new(21, "暴雨园丁", 700, 2300, 200, Boss: 1, AttackSpeed: 80),
        new(22, "鼠王", 1600, 4400, 200, Boss: 1, AttackSpeed: 90),
        new(23, "城堡斗牛犬", 1700, 4300, 200, Boss: 1, AttackSpeed: 80),
        new(24, "吸尘猛犸", 1400, 4100, 200, Boss: 1, AttackSpeed: 80),
        new(25, "浴缸海怪", 1600, 5400, 200, Boss: 1, AttackSpeed: 90),
        // Helpers that others call; what is called comes with one star, so they are stronger by that much.
        new(26, "小果冻", 112, 140, 165),
        new(27, "小鸭子", 70, 49, 250),
        new(28, "金鱼", 112, 49, 250),
        new(29, "半睡鼠", 40, 50, 200),
        new(30, "王宫卫士", 378, 378, 215),
    ];

    public static Kind Find(int number) => Kinds[number - 1];

    public static IEnumerable<monster> Rows(TableSet tables) =>
        Kinds.SelectMany(kind => Enumerable.Range(1, 3).Select(chapter => Row(kind, chapter, tables)));

    static monster Row(Kind kind, int chapter, TableSet tables)
    {
        // Who calls others has a skill for each chapter, since those others grow up, too.
        var skill = tables.Get<skill>(kind.Row(chapter) * 100 + 11) ?? tables.Get<skill>(kind.Model * 100 + 11);
        // The king of the second chapter wears a better crown, but has no more to prove.
        var (attack, health) = kind.Number == 22 && chapter == 2 ? (1400, 3800) : (kind.Attack, kind.Health);
        int Grown(int standard, int percent) => Curves.Round(standard * percent / 100.0 * Curves.Chapter[chapter - 1]);
        return new monster
        {
            id = kind.Row(chapter), model = kind.Model, name_langId = kind.Model, name = kind.Name,
            quality = kind.Boss == 1 ? 6 : chapter + 1, type = kind.Boss == 1 ? 3 : 1,
            atk = Grown(Curves.MonsterAttack, attack), ap = Grown(Curves.MonsterAttack, attack), atk_speed = kind.AttackSpeed,
            max_hp = Grown(Curves.MonsterHealth, health), hp_number = kind.Boss == 1 ? 5 : 1, speed = kind.Speed,
            max_mp = kind.Mana, initial_mp = kind.ManaAtStart, normal_atk_id = kind.Model * 100 + 1, skill_id = skill == null ? [] : [skill.id],
            star_multiple = [.. Stars(Curves.MonsterStar)], star_speed_add = [.. Stars(_ => 0)], model_scale = 1,
        };
    }

    static IEnumerable<float[]> Stars(Func<int, float> value) =>
        Enumerable.Range(1, Curves.MonsterStars).Select(star => new[] { star, value(star) });
}
