using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What happens before a round.</summary>
/// <param name="eventId">Which offer: 1 to 4.</param>
/// <param name="paramValue">The row of what is offered.</param>
public sealed record levelRandomEvent(int roundIndex, int eventId, int paramValue);

/// <summary>What a level consists of, whichever table it comes from. Rounds count from 0.</summary>
/// <param name="Map">The row of its board.</param>
/// <param name="Hearts">So many rounds may be lost; the last one ends it.</param>
/// <param name="Revivals">How often the player may come back after that.</param>
/// <param name="Rounds">The layout of each round.</param>
/// <param name="Coins">[round, coins]: what each brings.</param>
/// <param name="Events">[round, kind, its row]: offers before rounds.</param>
/// <param name="Seconds">How long a round may take; 0 for ever.</param>
public sealed record LevelPlan(int Map, int Hearts, int Revivals, int[] Rounds, int[][] Coins, int[][] Events, int Seconds = 0)
{
    public static readonly LevelPlan Nothing = new(0, 0, 0, [], [], []);

    public static LevelPlan Of(LevelType kind, int id) => kind switch
    {
        LevelType.level when level.Get(id) is { } row => new(row.map, row.free_chall_times, row.revive_times, row.Rounds, row.cat_coin, row.fight_random),
        LevelType.dailyCopy when daily_copy.Get(id) is { } row =>
            new(row.map, row.free_chall_times, row.revive_times, Layouts(row.monster), row.cat_coin, row.fight_random, row.limit_time),
        LevelType.tower when tower.Get(id) is { } row =>
            new(row.map, row.free_chall_times, row.revive_times, Layouts(row.monster), row.cat_coin, row.fight_random, row.limit_time),
        LevelType.temple when temple_trials.Get(id) is { } row => new(row.map, row.free_chall_times, row.revive_times, Layouts(row.monster), row.cat_coin, []),
        _ => Nothing,
    };

    static int[] Layouts(int[][] rounds) => [.. rounds.Select(round => round.At(1))];

    /// <summary>The boss of the last round, if there is one.</summary>
    public monster? Boss => LevelInfo.Get(Rounds.LastOrDefault())?.levelGridList
        .Where(entry => entry.type == (int)LevelObjectType.Enemy).Select(entry => monster.Get(entry.id)).FirstOrDefault(row => row?.type == monster.Boss);

    public int CoinsOf(int round) => Coins.FirstOrDefault(coins => coins.At(0) == round).At(1);

    public levelRandomEvent? EventOf(int round) =>
        Events.FirstOrDefault(row => row.At(0) == round) is { } found ? new(round, found.At(1), found.At(2)) : null;
}
