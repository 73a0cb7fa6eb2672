using System.Diagnostics;
using Starstack.Tables;

namespace Starstack.Server.Tests;

/// <summary>Measures the server's speed.</summary>
public static class ServerBench
{
    /// <summary>All that a game asks for right after its sign-in.</summary>
    public static (int Module, int Operation, object Body)[] Burst { get; } =
    [
        .. new[] { 1003, 1010, 3030, 3040, 2011, 5010, 5011, 3060, 1020, 3066, 3050, 1030, 2012, 1040, 4050, 6050, 6060, 5031, 4015, 3010,
            2014, 9007, 2020, 9003, 2013, 2015, 4030, 5036, 4010, 6010, 5026 }.Select(module => (module, 1010, (object)new EmptyRequest())),
        (3070, 1030, new SendGetRankRewardInfo(1)), (3070, 1030, new SendGetRankRewardInfo(2)), (3070, 1030, new SendGetRankRewardInfo(3)),
    ];

    /// <summary>How long a whole burst takes, from the first request sent to the last reply.</summary>
    public static async Task<TimeSpan> MeasureBurst(Visitor visitor)
    {
        long start = Stopwatch.GetTimestamp();
        foreach (var (module, operation, body) in Burst) await visitor.Send(module, operation, body);
        foreach (var (module, operation, _) in Burst)
            if ((await visitor.Hear()).Code is var code && code != 0)
                throw new InvalidOperationException($"{module}/{operation} was refused: {code}");
        return Stopwatch.GetElapsedTime(start);
    }

    /// <summary>How long this many requests of a game in play take, one after the other. Only the first few change anything.</summary>
    public static async Task<TimeSpan> MeasureMixed(Visitor visitor, int requests = 1000)
    {
        (int, int, object)[] play =
        [
            (9007, 1020, new c2s_kvstore_set_Info("levelCache", new string('A', 8000))),
            (1010, 1040, new NetHeroListInfo_Up_Queue(1, 1, 1101)), (3060, 1020, new SettingSet(1, 301)),
            (9000, 1010, new EmptyRequest()), (2020, 1011, new SendChapterInfo(1)), (1003, 1030, new EmptyRequest()),
        ];
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < requests; i++)
        {
            var (module, operation, body) = play[i % play.Length];
            if ((await visitor.Ask(module, operation, body)).Code != 0)
                throw new InvalidOperationException($"{module}/{operation} was refused");
        }
        return Stopwatch.GetElapsedTime(start);
    }
}
