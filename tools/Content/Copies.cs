using Starstack.Tables;
using static Starstack.Content.Beast;

namespace Starstack.Content;

/// <summary>
/// The daily copies, ten steps each and one round per step. Thieves raid the Snack Vault: each one beaten pays, and they are soon
/// gone, so it takes cats that hit hard. The Nap Academy has noisy visitors that won't leave: every other second of sleep pays, so
/// it takes cats that can stand them.
/// </summary>
static class Copies
{
    const int SecondsOfRaid = 30, SecondsOfNap = 40, Most = 20, Noisy = 12; // Most: monsters or units of time that can pay; Noisy: visitors

    static readonly FightLine[] Vault =
    [
        Raid(1, 3, SleepyMouse, SleepyMouse, Mouse), Raid(1, 2.75, Mouse, SleepyMouse, Jelly),
        Raid(1, 4.25, Mouse, Magpie), Raid(1, 4.75, Magpie, CheeseKnight, Mouse),
        Raid(2, 5.75, SleepyMouse, Sock), Raid(2, 8.25, Mouse, Bat), Raid(2, 8.75, Magpie, Toadstool), Raid(2, 11.5, Sock, Chili),
        Raid(3, 9.5, SleepyMouse, Fishbowl), Raid(3, 10, Eel, Magpie, Mouse),
    ];

    static readonly FightLine[] Academy =
    [
        Visit(1, 4.5, Snail, SleepyMouse), Visit(1, 3.75, Snail, CheeseKnight), Visit(1, 6, Caterpillar, Bat), Visit(1, 6.5, Cactus, Snail),
        Visit(2, 8, CheeseKnight, Bat), Visit(2, 8.75, Caterpillar, Snail),
        Visit(2, 9.75, Gremlin, Cactus), Visit(2, 11.75, Vacuum, Bat, CheeseKnight),
        Visit(3, 10, Cactus, Snail, Bat), Visit(3, 9.25, Vacuum, Caterpillar, Duck),
    ];

    static FightLine Raid(int chapter, double stars, params Beast[] monsters) => new(chapter, 1, monsters, (Most, Most), (stars, stars));
    static FightLine Visit(int chapter, double stars, params Beast[] monsters) => new(chapter, 1, monsters, (Noisy, Noisy), (stars, stars));

    static readonly (int Kind, int Step, FightLine Line)[] Steps =
        [.. Vault.Select((line, i) => (1, i + 1, line)), .. Academy.Select((line, i) => (2, i + 1, line))];

    static int Id(int kind, int step) => kind * 1000 + step;

    public static IEnumerable<LevelInfo> Rounds() =>
        Steps.SelectMany(copy => Layouts.Of(copy.Line, Id(copy.Kind, copy.Step), $"{(copy.Kind == 1 ? "vault" : "academy")} {copy.Step}"));

    /// <summary>
    /// Half an hour of the idle chest: the vault pays its gold, the academy its experience and some breakthrough stones. Full
    /// success doubles that.
    /// </summary>
    public static IEnumerable<daily_copy> Rows() => Steps.Select(copy => new daily_copy
    {
        id = Id(copy.Kind, copy.Step), pre_copy = copy.Step == 1 ? 0 : Id(copy.Kind, copy.Step - 1),
        difficulty = copy.Step, type = copy.Kind, level_limit = Curves.TeamLevelForCopy(copy.Step), map = copy.Line.Chapter,
        free_chall_times = 1, revive_times = 1, limit_time = copy.Kind == 1 ? SecondsOfRaid : SecondsOfNap, round_number = 1,
        monster = Layouts.Rounds(copy.Line, Id(copy.Kind, copy.Step)), cat_coin = [[0, Curves.CoinsOfCopy(copy.Step)]],
        base_reward = Curves.Hours(0.5, Curves.PassedForCopy(copy.Step)) is var hours && copy.Kind == 1 ? [hours[0]]
            : [hours[1], [Prizes.BreakthroughStone, Curves.StonesOfCopy(copy.Step)]],
        extra_reward = 10000 / Most, extra_paremeter = [copy.Kind == 1 ? 1 : SecondsOfNap / Most, Most],
    });
}
