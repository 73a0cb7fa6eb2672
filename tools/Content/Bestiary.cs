using Starstack.Tables;
using static Starstack.Content.Beast;

namespace Starstack.Content;

/// <summary>All monsters, three rows each: one for every chapter.</summary>
static class Bestiary
{
    static readonly MonsterKind[] Kinds =
    [
        new(Mouse, 100, 100, 250),
        new(CheeseKnight, 80, 160, 175),
        new(Jelly, 80, 100, 165),
        new(Snail, 90, 110, 135),
        new(Magpie, 110, 60, 330, Mana: 60, ManaAtStart: 60),
        new(Beetle, 130, 180, 215),
        new(Chili, 90, 70, 300, Mana: 60, ManaAtStart: 40),
        new(Cheesemancer, 110, 80, 215, ManaAtStart: 60),
        new(Toadstool, 120, 130, 230),
        new(Bat, 50, 50, 375, ManaAtStart: 40),
        new(Sock, 100, 70, 250),
        new(Gremlin, 90, 120, 230),
        new(Caterpillar, 70, 150, 215, ManaAtStart: 60),
        new(Vacuum, 80, 140, 375, ManaAtStart: 60),
        new(Duck, 90, 110, 200, ManaAtStart: 60),
        new(Crab, 110, 130, 230, ManaAtStart: 100),
        new(Eel, 80, 90, 215),
        new(Spritzer, 70, 90, 215, ManaAtStart: 60),
        new(Cactus, 70, 160, 175),
        new(Fishbowl, 90, 70, 275, ManaAtStart: 60),
        new(Gardener, 700, 2300, 200, AttackSpeed: 80, IsBoss: true),
        new(MouseKing, 1500, 4200, 200, AttackSpeed: 90, IsBoss: true),
        new(Bulldog, 2000, 5800, 200, AttackSpeed: 80, IsBoss: true),
        new(Mammoth, 1400, 4300, 200, AttackSpeed: 80, IsBoss: true),
        new(Kraken, 1600, 5400, 200, AttackSpeed: 90, IsBoss: true),
        // Helpers that others summon: they come with one star, and these numbers make up for that. The sleepy mouse is for the
        // first levels.
        new(LittleJelly, 70, 49, 165),
        new(Duckling, 70, 49, 250),
        new(Goldfish, 112, 49, 250),
        new(SleepyMouse, 40, 50, 200),
        new(Guard, 378, 378, 215),
    ];

    public static MonsterKind Find(Beast beast) => Kinds.First(kind => kind.Beast == beast);

    public static IEnumerable<monster> Rows(TableSet tables) =>
        Kinds.SelectMany(kind => Curves.Chapters.Select(chapter => Row(kind, chapter, tables)));

    static monster Row(MonsterKind kind, int chapter, TableSet tables)
    {
        // A monster that summons others has a skill for each chapter, since those grow, too.
        var skill = tables.Get<skill>(kind.Row(chapter) * 100 + 11) ?? tables.Get<skill>(kind.Model * 100 + 11);
        // The mouse king is only a little stronger in the second chapter.
        var (attack, health) = kind.Beast == MouseKing && chapter == 2 ? (1100, 3100) : (kind.Attack, kind.Health);
        int Grown(int standard, int percent) => Goods.Rounded(standard * percent / 100.0 * Curves.Chapter[chapter - 1]);
        return new monster
        {
            id = kind.Row(chapter), model = kind.Model, name_langId = kind.Model,
            quality = kind.IsBoss ? 6 : chapter + 1, type = kind.IsBoss ? monster.Boss : monster.Normal,
            atk = Grown(Curves.MonsterAttack, attack), ap = Grown(Curves.MonsterAttack, attack), atk_speed = kind.AttackSpeed,
            max_hp = Grown(Curves.MonsterHealth, health), hp_number = kind.IsBoss ? 5 : 1, speed = kind.Speed,
            max_mp = kind.Mana, initial_mp = kind.ManaAtStart, normal_atk_id = kind.Model * 100 + 1,
            skill_id = skill == null ? [] : [skill.id], star_multiple = [.. Stars(Curves.MonsterStar)],
            star_speed_add = [.. Stars(_ => 0)], model_scale = 1,
        };
    }

    static IEnumerable<float[]> Stars(Func<int, float> value) =>
        Enumerable.Range(1, Curves.MonsterStars).Select(star => new[] { star, value(star) });
}
