using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class FormatTests : IDisposable
{
    readonly GameStage game = new();

    public FormatTests()
    {
        language.Init();
        State.langType = langageType.en;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Times_are_formatted()
    {
        Assert.Equal(["01:01:01", "100:00:00"], [GameHelp.SecondsToTimeFormat(3661), GameHelp.SecondsToTimeFormat(360_000)]);
        Assert.Equal(["00:01:00", "00:00:00"], [GameHelp.FormatSecondsToHMSRounded(59.5), GameHelp.FormatSecondsToHMSRounded(-3)]);
        Assert.Equal(["2:05", "0:00"], [GameHelp.FormatToMinuteSecond(125), GameHelp.FormatToMinuteSecond(-5)]);
        Assert.Equal(["23 h 59 min", "01 d 01 h", "01:02:05"],
            [GameHelp.FormatCountdown(86_399), GameHelp.FormatCountdown(90_000), GameHelp.FormatCountdown(3725, showSeconds: true)]);
    }

    // 2026-12-21 is a Monday.
    [Theory]
    [InlineData("2026-12-21T00:00:00Z", 0, 86_400, 604_800)]
    [InlineData("2026-12-21T00:00:00Z", 3600, 3600, 3600)]
    [InlineData("2026-12-27T23:59:00Z", 0, 60, 60)]
    public void The_day_ends_at_midnight_and_the_week_on_monday(string now, long most, long toMidnight, long toMonday) =>
        Assert.Equal((toMidnight, toMonday), GameHelp.GetLocalResetSeconds(DateTimeOffset.Parse(now).ToUnixTimeSeconds(), most));

    [Fact]
    public void Plurals_follow_the_number()
    {
        Assert.Equal("1 cat, 2 tins, 0.5", "{0} {0:cat|cats}, {1} {1:tin|tins}, {2}".FormatWith(1, "2", 0.5));
        Assert.Equal("11 cats at 07", "{0} {0:cat|cats} at {1:00}".FormatWith(11, 7));
    }

    [Fact]
    public void Formatting_never_fails_on_a_bad_text()
    {
        Assert.Equal("cat, ", GameHelp.SafeFormat("{0}, {2}", ["cat"]));
        Assert.Equal("{x} cat", GameHelp.SafeFormat("{x} {0}", ["cat"]));
        Assert.Equal(["FF00AA", "FFFFFF"], [GameHelp.FormatHexColor("#F0A"), GameHelp.FormatHexColor("12345")]);
        Assert.Equal((3, -3, 0.13f), (GameHelp.RoundToInteger(2.5f), GameHelp.RoundToInteger(-2.5f), GameHelp.RoundToTwoDecimals(0.125f)));
    }
}
