using Starstack.Game;
using Starstack.Game.Tests;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>
/// Checksums of the course of many random fights. They stay the same unless a change to code or tables affects a fight, and
/// then show which ones to look at.
/// </summary>
static class FightCourses
{
    const int Fights = 100, InALine = 10, Longest = 60 * Fight.Rate, Often = 20;

    public static void Measure()
    {
        Console.WriteLine($"checksums of {Fights} fights");
        foreach (var line in Enumerable.Range(1, Fights).Chunk(InALine))
            Console.WriteLine($"{line[0],5}  {string.Join(" ", line.Select(seed => $"{Play(seed):x6}"))}");
    }

    static int Play(int seed)
    {
        using var board = new BoardFixture(seed);
        Draw(board.Fight, new Random(seed));
        board.Fight.Start();
        uint course = 2166136261;
        for (int step = 0; step < Longest && (step % Often > 0 || IsOpen); step++)
        {
            board.Step();
            if (step % Often > 0) continue;
            foreach (var unit in GameCatManager.instance.GetAllEntities().Concat(GameEnemyManager.instance.GetEnemyList()))
            {
                var (info, set) = (unit.entityInfo, unit.entityInfo.baseAtrribute);
                foreach (float part in (ReadOnlySpan<float>)[set.hp, set.mp, set.shieldValue, unit.At.X, unit.At.Y, (int)info.modelState,
                    unit.charSkillSystem.Buffs.Count])
                    course = (course ^ BitConverter.SingleToUInt32Bits(part)) * 16777619;
            }
        }
        return (int)(course >> 8);
    }

    static bool IsOpen =>
        GameCatManager.instance.GetWarAreaLiveCatEntitys().Count > 0 && GameEnemyManager.instance.GetEnemyList().Count > 0;

    /// <summary>Puts as many monsters as cats on the board; half the cats wear gear.</summary>
    static void Draw(TrialFight fight, Random random)
    {
        const int Columns = 7, FirstRow = 9, MostStars = 7, WeakMonsters = 3;
        T Any<T>(IReadOnlyList<T> of) => of[random.Next(of.Count)];
        int[] places = [.. Enumerable.Range(0, 4 * Columns)];
        random.Shuffle(places);
        foreach (int place in places[..random.Next(4, places.Length / 2)])
        {
            var cat = fight.Cat(Any(Starstack.Tables.cat.All).id, FirstRow + place / Columns, place % Columns, 1 + random.Next(MostStars));
            fight.Monster(Any(monster.All).id, place / Columns, place % Columns, 1 + random.Next(WeakMonsters));
            if (random.Next(2) == 0)
                cat.entityInfo.inWarEquipInfo.Wear([new EquipInfo(item.Get(Any(equip.All).id)!, [Any(equip_skill.All).id])]);
        }
    }
}
