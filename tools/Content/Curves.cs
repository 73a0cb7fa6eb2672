using static Starstack.Content.Prizes;
using static Starstack.Tables.Goods;

namespace Starstack.Content;

/// <summary>Every number of the game that follows a curve. The rest is in the tables themselves.</summary>
static class Curves
{
    // All rewards are measured in "the hour": what the idle chest earns in an hour, which grows with the levels passed.
    public static int ExperiencePerMinute(int passedLevels) => Rounded(2 + 0.4 * passedLevels + 0.01 * passedLevels * passedLevels);
    public const int GoldPerExperience = 10;

    // Heroes
    public const int HeroLevels = 100;
    public static float HeroGrowth(int level) => Fraction(0.08 * (level - 1));
    /// <summary>Rises steeply while the campaign lets the hour grow, then slowly, so that a day is always worth at least a level.</summary>
    public static int HeroExperienceOf(int level) =>
        level <= 30 ? 50 * level + 10 * level * level : HeroExperienceOf(30) + 150 * (level - 30);
    /// <summary>
    /// Each breakthrough raises the price. In the end gold runs out before experience, and players choose between heroes and gear.
    /// </summary>
    public static int HeroGoldOf(int level) => (5 + level / 10 + Math.Max(0, level / 10 - 2)) * HeroExperienceOf(level);
    public static int BreakthroughStones(int level) => 5 + 5 * (level / 10) * (level / 10);

    // Breakthrough stones: a team of five heroes needs five times as many. Bosses pay them, and the academy every day.
    public static int StonesOfBoss(int chapter, bool isLast) => isLast ? 5 + 5 * chapter : 5 * chapter;
    public static int StonesOfCopy(int step) => 2 + step * step / 8;

    public static float QualityGrowth(int step) => Fraction(0.04 * (step - 1));
    public static readonly int[] QualitySouls = [10, 10, 20, 20, 30, 30, 40, 50, 60, 80, 100, 120, 150, 200, 250, 300];
    /// <summary>Stones of the camp, more for each colour from purple on.</summary>
    public static int CampStones(int step) => 10 * Math.Max(0, (step - 4) / 3);
    /// <summary>A quality step asks for a hero of this level, so that both ladders are climbed together.</summary>
    public static int HeroLevelForQuality(int step) => step;

    // Team levels
    public const int TeamLevels = 100, ExperienceOfAPlay = 6, StaminaOfAPlay = 6, StaminaLimit = 60;
    public static int TeamExperience(int level) => 12 + 8 * level;
    public static int HeroLevelLimit(int teamLevel) => Math.Min(HeroLevels, 5 + 5 * teamLevel);

    // Monsters: each star is worth 1.4 times the one below; the chapter multiplies that.
    public const int MonsterStars = 16, MonsterAttack = 190, MonsterHealth = 3400;
    public static float MonsterStar(int star) => Fraction(Math.Pow(1.4, star - 1));
    public static readonly double[] Chapter = [1, 1.8, 4.6];
    public static IEnumerable<int> Chapters => Enumerable.Range(1, Chapter.Length);

    /// <summary>
    /// The extra stars of a level's monsters, by difficulty. Players who return have grown since, most of all on early levels. The
    /// very last level is for players of more than a month.
    /// </summary>
    /// <param name="place">The level's, from 1 to 30.</param>
    public static int[] MoreStars(int place) =>
        [0, place switch { <= 10 => 3, <= 19 => 4, 20 => 3, _ => 2 },
            place switch { <= 10 => 7, <= 15 => 6, <= 20 => 5, <= 29 => 4, _ => 5 }];

    // The tower, by floor: the stars that cats start with after it is passed, the stars to hand out on it, and the most a cat can have.
    public static int TowerStart(int floor) => Math.Min(3, 1 + floor / 10);
    public static int TowerStars(int floor) => Math.Min(15, 6 + floor / 3);
    public static int TowerTop(int floor) => 4 + (floor - 1) / 10;

    // The town: what a building makes per minute, and what the next level costs. A month of collecting leads to the top. As output
    // keeps growing, the upper half costs more.
    public const int TownLevels = 20;
    public static int TownOutput(int product, int level) => level * (product == Wood ? 6 : 4);

    /// <param name="buildings">How many buildings need the material; together they use up all that is made of it.</param>
    public static int TownPrice(int material, int level, int buildings) =>
        TownOutput(material, level) * level * level * (10 + 3 * Math.Max(0, level - TownLevels / 2)) / buildings;

    // Daily copies, by step: whom each is for, and the coins for its only round
    public static int TeamLevelForCopy(int step) => 3 * step - 2;
    public static int PassedForCopy(int step) => 9 + 7 * (step - 1) / 3;
    public static int CoinsOfCopy(int step) => 200 + 50 * step;

    /// <summary>The coins of a trial's wave. The waves come without a pause, so the first brings all.</summary>
    public static int CoinsOfTrial(int chapter, int wave) => wave == 0 ? 320 + 100 * chapter : 0;

    public static int[][] Hours(double hours, int passedLevels)
    {
        int experience = Rounded(60 * hours * ExperiencePerMinute(passedLevels));
        return [[Gold, experience * GoldPerExperience], [HeroExperience, experience]];
    }

    public static int[][] HeroLevelCost(int level, bool breakthrough) => breakthrough
        ? [[BreakthroughStone, BreakthroughStones(level)], [Gold, HeroGoldOf(level)]]
        : [[Gold, HeroGoldOf(level)]];

    static float Fraction(double value) => (float)Math.Round(value, 4);
}
