using System.Globalization;
using System.Numerics;
using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class CoreRuleTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });

    public CoreRuleTests() => stage.Log.Output = null;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(999, "999")]
    [InlineData(1000, "1k")]
    [InlineData(1234, "1.23k")]
    [InlineData(1500, "1.50k")]
    [InlineData(999_999, "999.99k")]
    [InlineData(2_500_000, "2.50m")]
    [InlineData(1_234_567_890, "1.23b")]
    public void Large_counts_are_shortened_and_rounded_down(int count, string text) => Assert.Equal(text, count.ToFormattedString());

    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10_000, "10.0k")]
    [InlineData(9_999_999, "9999.9k")]
    [InlineData(123_456_789, "123.4m")]
    public void Large_sums_are_shortened_to_one_decimal(long sum, string text) => Assert.Equal(text, sum.ToFormattedString());

    [Theory]
    [InlineData(12.25f, "12.25")]
    [InlineData(-0.001f, "0")]
    [InlineData(999.999f, "1000")]
    [InlineData(1234.5f, "1.23k")]
    [InlineData(1999.9f, "2k")]
    [InlineData(999_999f, "1000k")]
    public void Combat_values_are_rounded_under_any_locale(float value, string text)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        Assert.Equal(text, NumberExtensions.FormatFloatNumber(value));
        CultureInfo.CurrentCulture = before;
    }

    [Fact]
    public void One_rounding_takes_halves_away_from_zero_the_other_to_even()
    {
        Assert.Equal([3, -3, 1], [MathUtils.round(2.5f), MathUtils.round(-2.5f), MathUtils.round(1.49999f)]);
        Assert.Equal([2f, 4f, -2f], [NumberExtensions.Round(2.5f), NumberExtensions.Round(3.5f), NumberExtensions.Round(-2.5f)]);
    }

    [Fact]
    public void Draws_follow_their_weights_with_an_extra_share_for_the_first()
    {
        var weights = GameWeightManager.instance;
        int id = weights.CreateWeight([50, 30, 20]), ones = weights.CreateWeight([1, 1, 1, 1]), none = weights.CreateWeight([0, 0, 1]);
        var drawn = new int[3];
        for (int i = 0; i < 10_900; i++) drawn[weights.GetWeightIndex(id)]++;
        Assert.InRange(drawn[0], 5700, 6100);
        Assert.InRange(drawn[1], 2800, 3200);
        for (int i = 0; i < 200; i++) Assert.NotEqual(3, weights.GetWeightIndex(ones));
        Assert.Equal(2, weights.GetWeightIndex(none));
        Assert.Equal(0, weights.GetWeightIndex(99));
    }

    [Fact]
    public void Item_pools_never_draw_an_item_of_weight_zero()
    {
        var pools = new Inventory();
        pools.AddItemToPool("a", 7, 0);
        pools.AddItemToPool("a", 9, 5);
        pools.UpdateWeightInPool("a", 8, 50);
        for (int i = 0; i < 50; i++) Assert.Equal(9, pools.GetRandomItemFromPool("a"));
        Assert.Equal(-1, pools.GetRandomItemFromPool("none"));
    }

    [Fact]
    public void Thrown_objects_rise_and_keep_falling_past_the_target()
    {
        Vector3 start = default, end = new(10, 0, 0);
        Assert.Equal(new Vector3(5, 2, 0), LogicMaths.Parabola(start, end, 2, 0.5f));
        Assert.Equal(new Vector3(10, -6, 0), LogicMaths.Parabola(start, end, 2, 1.5f));
        Assert.Equal(new Vector3(5, 2.5f, 0), BMathUtil.GetBezierCurve([start, new(5, 5, 0), end], 0.5f));
        Assert.Throws<ArgumentException>(() => BMathUtil.GetBezierCurve([start], 0));
    }

    [Fact]
    public void Pursuers_find_the_meeting_point()
    {
        // The target walks 2 a second to the right. The pursuer comes from below, from the front, and in vain from behind.
        Vector3 before = new(-1, 0, 0), now = default;
        Near(new(4, 0, 0), LogicMaths.GetRightPos(2, 4, before, new(0, -MathF.Sqrt(48), 0), now));
        Near(new(2, 0, 0), LogicMaths.GetRightPos(2, 4, before, new(6, 0, 0), now));
        Near(new(3, 0, 0), LogicMaths.GetRightPos(2, 2, before, new(6, 0, 0), now));
        Near(default, LogicMaths.GetRightPos(2, 2, before, new(-6, 0, 0), now));
        Near(default, LogicMaths.GetRightPos(2, 1, before, new(-6, 0, 0), now));
        // An object thrown with this speed reaches its target when the time ends.
        var speed = LogicMaths.GetSpeed(new(1, 2, 3), new(5, 1, 3), 2);
        Near(new(5, 1, 3), new Vector3(1, 2, 3) + speed * 2 - Vector3.UnitY * 9.8f * 2);
        Assert.Equal([-1, 0, 2.5f], new[] { 0, 1, 3f }.Select(time => LogicMaths.GetRightSpeed(default, new(3, 4, 0), 1, time)));
        Near(new(2, 2, 0),
            LogicMaths.GetBezierPoint(0.5f, default, LogicMaths.GetBezierCenterPoint(default, new(4, 0, 0), 4), new(4, 0, 0)));
        Near(new(2, 2, 0), LogicMaths.GetBezierCenterPoint(default, new(4, 0, 0), 0));
    }

    [Fact]
    public void Points_on_circles_and_their_tangents_are_found()
    {
        Assert.Equal([default, new(0, 0, -2), new(2, 0, 0)], BMathUtil.CountCirclePosition(3, 2, 0, 4).Select(Rounded));
        Assert.Equal([new(-2, 0, 0), new(0, 0, -2)], BMathUtil.CountCirclePosition(2, 2, 1, 4).Select(Rounded));
        Assert.Equal([0, -180, -90], BMathUtil.CountCircleRotation(2, 0, 4));
        // Tangents are perpendicular to the radius.
        Vector3 start = new(1, 0, 0), center = new(6, 0, 0);
        foreach (var touch in BMathUtil.GetTangent(start, center, 4))
        {
            Assert.Equal(4, Vector3.Distance(touch, center), 0.001f);
            Assert.Equal(0, Vector3.Dot(touch - start, touch - center), 0.001f);
        }
        // The nearest point keeps its direction, the next takes the other half of the circle, and the last has to share the first half.
        var targets = BMathUtil.GetTargetPtOnCircleSimple([new(9, 0, 9), new(0, 0, 5), new(0, 0, 20)], default, 1, 2).Select(Rounded);
        Assert.Equal([new(0, 0, -1), new(0, 0, 1), new(0, 0, 1)], targets);
        Near(new(2, 0, -2), BMathUtil.RotatePoint(new(2, 0, 0), new(1, 0, -1), 90, Vector3.UnitY));
        Near(new(1, 2, 0), BMathUtil.GetIntersectWithRay(Vector3.UnitY, new(9, 2, 9), new(1, 5, 0), new(0, -2, 0)));
    }

    [Fact]
    public void Shuffling_is_fair_and_repeatable_with_a_seed()
    {
        int[] items = [0, 1, 2, 3];
        Assert.Equal(BMathUtil.GetRandomList(items, 7), BMathUtil.GetRandomList(items, 7));
        var first = new int[4];
        for (int i = 0; i < 4000; i++) first[BMathUtil.GetRandomList(items)[0]]++;
        Assert.All(first, count => Assert.InRange(count, 850, 1150));
        Assert.Equal([1, 0, 0], new[] { 5, 4, -1 }.Select(num => BMathUtil.GetItemByMOD(items, num)));
    }

    static Vector3 Rounded(Vector3 point) => new(MathF.Round(point.X, 3) + 0f, MathF.Round(point.Y, 3) + 0f, MathF.Round(point.Z, 3) + 0f);

    static void Near(Vector3 wanted, Vector3 point) => Assert.Equal(0, Vector3.Distance(wanted, point), 0.001f);

    [Fact]
    public void A_priority_queue_returns_the_least_element_first()
    {
        var queue = new PriorityQueue<int>((a, b) => a - b);
        foreach (int n in (int[])[5, 1, 3, 1]) queue.Enqueue(n);
        var order = new List<int>();
        while (queue.TryDequeue(out int n)) order.Add(n);
        Assert.Equal([1, 1, 3, 5], order);
    }

    [Fact]
    public void Plain_objects_are_reused_in_their_order_up_to_a_limit()
    {
        var pool = new PoolObject<List<int>>();
        for (int i = 0; i < 150; i++) pool.Set([i]);
        Assert.Equal(Enumerable.Range(0, 101), Enumerable.Range(0, 101).Select(_ => pool.Get().Single()));
        Assert.Empty(pool.Get());
    }

    [Fact]
    public void Classes_are_found_by_name_when_they_are_of_the_wanted_kind()
    {
        Assert.Equal(typeof(TownDataManger), GameObjectUtils.FindClass<Component>("TownDataManger"));
        Assert.Null(GameObjectUtils.FindClass<BasePannel>("TownDataManger"));
        Assert.Null(GameObjectUtils.FindClass<Component>("Nobody"));
    }

    [Fact]
    public void Released_objects_are_used_again_and_strangers_destroyed()
    {
        var pool = PoolManager.Instance;
        var template = new SceneObject("arrow") { LocalScale = new Vector3(2) };
        var parent = new SceneObject("parent");
        var first = pool.CreateGo(PoolManager.PoolResType.Effect, "arrow", template, parent)!;
        first.LocalScale = Vector3.One;
        Assert.True(pool.ReleaseGo(first));
        Assert.False(pool.ReleaseGo(first));
        Assert.False(first.Shown);
        var again = pool.CreateGo(PoolManager.PoolResType.Effect, "arrow", template, parent);
        Assert.Same(first, again);
        Assert.Equal((true, new Vector3(2)), (again!.Shown, again.LocalScale));
        Assert.NotSame(first, pool.CreateGo(PoolManager.PoolResType.Effect, "arrow", template, parent));
        var stranger = new SceneObject("stranger");
        Assert.False(pool.ReleaseGo(stranger));
        stage.Step(0.1);
        Assert.False(stranger.Alive());
        Assert.Null(pool.CreateGo(PoolManager.PoolResType.Effect, "nothing", null));
    }

    [Fact]
    public void Large_pools_destroy_old_free_objects_in_batches()
    {
        stage.Timers += GameTimerManager.instance.OnUpdate;
        var pool = PoolManager.Instance;
        var template = new SceneObject("arrow");
        var all = Enumerable.Range(0, 45).Select(_ => pool.CreateGo(PoolManager.PoolResType.Effect, "arrow", template)!).ToArray();
        foreach (var one in all) pool.ReleaseGo(one);
        stage.Step(121);
        stage.Step(0.1);
        Assert.Equal(25, all.Count(o => o.Alive()));
        stage.Step(121);
        stage.Step(0.1);
        Assert.Equal(5, all.Count(o => o.Alive()));
    }

    [Fact]
    public void The_debug_log_builds_no_text_until_it_is_on()
    {
        int asked = 0;
        var printed = new List<string>();
        stage.Log.Written += (text, _, _) => printed.Add(text);
        stage.Step(3);
        GameLog.Log($"cats: {++asked}");
        State.isDebugLog = true;
        GameLog.Log($"cats: {++asked}");
        stage.Step(1.5);
        GameLog.Log("fish");
        GameLog.Log("only remembered", LogLevel.Error);
        Assert.Equal(["cats: 1 耗时: 0s", "fish 耗时: 1.5s"], printed);
        Assert.Equal("cats: 1\nfish\n", LogManager.GetLogType(LogLevel.Log));
        Assert.Equal("only remembered\n", LogManager.FindLog("only"));
    }

    [Fact]
    public void Errors_are_remembered_but_saved_only_in_a_developer_build()
    {
        var folder = Directory.CreateTempSubdirectory("starstack-log").FullName;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "Logs"));
            for (int i = 0; i < 5; i++)
            {
                var old = Path.Combine(folder, "Logs", $"{i}.log");
                File.WriteAllText(old, "");
                File.SetLastWriteTimeUtc(old, DateTime.UtcNow.AddDays(-i - 1));
            }
            LogManager.InitializeLogSystem(folder);
            stage.Log.Warn("only a warning");
            stage.Log.Error("a real error");
            LogManager.SaveLogsManually();
            Assert.Equal(5, Directory.GetFiles(Path.Combine(folder, "Logs")).Length);
            State.isRelease = false;
            LogManager.SaveLogsManually();
            var files = new DirectoryInfo(Path.Combine(folder, "Logs")).GetFiles().OrderBy(f => f.LastWriteTimeUtc).ToArray();
            Assert.Equal(3, files.Length);
            var text = File.ReadAllText(files[^1].FullName);
            Assert.Contains("[Error] a real error\nStack Trace:", text);
            Assert.DoesNotContain("only a warning", text);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    [Theory]
    [InlineData("AAAA", true)]
    [InlineData("AA==", true)]
    [InlineData("AAA", false)]
    [InlineData("A=AA", false)]
    [InlineData("A===", false)]
    [InlineData("AA AA AA", false)]
    [InlineData("{\"a\":1}", false)]
    [InlineData("", false)]
    public void Compressed_texts_are_recognised(string text, bool compressed) =>
        Assert.Equal(compressed, JsonCompressionUtility.IsValidBase64(text));

    [Fact]
    public void Records_survive_compression_and_bad_text_only_logs_an_error()
    {
        var record = new UserPlayerPrefsData { LastLoginDate = "喵 \"2026\"", StarterPackOpenState = 3 };
        var text = JsonCompressionUtility.CompressToBase64(record)!;
        var back = JsonCompressionUtility.DecompressFromBase64<UserPlayerPrefsData>(text)!;
        Assert.Equal((record.LastLoginDate, 3), (back.LastLoginDate, back.StarterPackOpenState));
        Assert.Null(JsonCompressionUtility.DecompressFromBase64<UserPlayerPrefsData>("AAAA"));
        Assert.Equal(1, stage.Log.Errors);
        PlayerPrefsUtils.SetObject("record", record);
        Assert.Equal((record.LastLoginDate, 0),
            (PlayerPrefsUtils.GetObject<UserPlayerPrefsData>("record").LastLoginDate,
                PlayerPrefsUtils.GetObject<UserPlayerPrefsData>("none").StarterPackOpenState));
    }

    sealed class Knot
    {
        public int[] Numbers = [1, 2];
        public Knot? Self;
    }

    [Fact]
    public void Dumps_end_even_when_objects_refer_to_themselves()
    {
        Assert.Equal("[\n    1,\n    2\n]", ObjectDump.FormatObjectForLog(new List<int> { 1, 2 }));
        Assert.Equal("{\n    1: 2\n}", ObjectDump.FormatObjectForLog(new Dictionary<int, int> { [1] = 2 }));
        var knot = new Knot();
        knot.Self = knot;
        Assert.Equal("Knot {\n    Numbers: [\n        1,\n        2\n    ],\n    Self: ...,\n}", ObjectDump.FormatObjectForLog(knot));
    }

    [Theory]
    [InlineData(4, 4, 0, 4, 4, 0, true)]
    [InlineData(4, 4, 0, 4, 1, 3, false)]
    [InlineData(4, 0, 2, 0, 6, 0, true)]
    [InlineData(4, 0, 5, 0, 6, 0, false)]
    public void Crossing_lines_are_recognised(float x2, float y2, float x3, float y3, float x4, float y4, bool meet) =>
        Assert.Equal(meet, BMathUtil.IsTwoLineIntersected(default, new(x2, y2), new(x3, y3), new(x4, y4)));

    [Theory]
    [InlineData(7, "1,1,0")]
    [InlineData(24, "0,1,2")]
    [InlineData(3, "1,0,0")]
    [InlineData(9, "0,2,0")]
    [InlineData(99, "1,3,2")]
    [InlineData(0, "0,0,0")]
    public void A_value_is_covered_by_the_units_in_stock(ulong value, string paid) =>
        Assert.Equal(paid, string.Join(',', BMathUtil.ButtomUp(value, [3, 5, 10], [1, 3, 2])));

    [Fact]
    public void Attackers_stop_on_the_side_they_come_from()
    {
        Vector3[] sources = [new(3, 0, -5), new(-3, 0, -5), new(0, 0, -5)];
        var ends = BMathUtil.GetMulitPathEnd002(default, sources, [1, 1, 1], Vector3.UnitY);
        Assert.Equal([1, -1, 0], ends.Select(end => Math.Sign(end.X)));
        var places = BMathUtil.GetTargetPtOnCircle([new(11, 0, 12), new(12, 0, 11), new(8, 0, 10)], new(10, 0, 10), 2);
        Assert.Equal(["11 11.7", "11.7 11", "8 10"],
            places.Select(place => string.Create(CultureInfo.InvariantCulture, $"{place.X:0.#} {place.Z:0.#}")));
    }
}
