using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Times, rounded numbers, coloured texts.</summary>
public static partial class GameHelp
{
    const int DaysAndHours = 7739, HoursAndMinutes = 7374;

    /// <summary>"01:01:01"; hours go on after 24.</summary>
    public static string SecondsToTimeFormat(int seconds) => $"{seconds / 3600:00}:{seconds % 3600 / 60:00}:{seconds % 60:00}";

    /// <summary>The same for the nearest whole second, never below zero.</summary>
    public static string FormatSecondsToHMSRounded(double seconds) => SecondsToTimeFormat(Goods.Rounded(Math.Max(0, seconds)));

    /// <summary>"2:05".</summary>
    public static string FormatToMinuteSecond(int seconds) => $"{Math.Max(0, seconds) / 60}:{Math.Max(0, seconds) % 60:00}";

    /// <summary>Whole hours and the remaining minutes, to the nearest minute.</summary>
    public static (int hours, int minutes) SecondsToHourMinuteRounded(int totalSeconds)
    {
        if (totalSeconds < 0) throw new ArgumentException("秒数不能为负数。");
        int minutes = (int)Math.Round(totalSeconds / 60.0, MidpointRounding.AwayFromZero);
        return (minutes / 60, minutes % 60);
    }

    /// <summary>Days and hours. Below a day: hours and minutes, or "01:02:05" with <paramref name="showSeconds"/>.</summary>
    public static string FormatCountdown(int remainingSeconds, bool showSeconds = false)
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, remainingSeconds));
        if (left.Days < 1 && showSeconds) return left.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
        return InTwoUnits(left, "00");
    }

    /// <summary>The same as people say it: without leading zeros.</summary>
    public static string FormatTimeLeft(int seconds) => InTwoUnits(TimeSpan.FromSeconds(Math.Max(0, seconds)), "0");

    static string InTwoUnits(TimeSpan left, string digits)
    {
        var (text, first, second) = left.Days >= 1 ? (DaysAndHours, left.Days, left.Hours) : (HoursAndMinutes, left.Hours, left.Minutes);
        return Text(text, first.ToString(digits), second.ToString(digits));
    }

    /// <summary>
    /// Seconds to the player's next midnight and next Monday, each at most <paramref name="maxRemainingSeconds"/> unless that is
    /// 0.
    /// </summary>
    public static (long toMidnight, long toMonday) GetLocalResetSeconds(long unixSecondsUtc, long maxRemainingSeconds)
    {
        var now = TimestampToLocalMachineTime(unixSecondsUtc).DateTime;
        int days = (8 - (int)now.DayOfWeek) % 7;
        return (Until(1), Until(days == 0 ? 7 : days));

        long Until(int day)
        {
            long seconds = (long)(now.Date.AddDays(day) - now).TotalSeconds;
            return maxRemainingSeconds >= 1 ? Math.Min(seconds, maxRemainingSeconds) : seconds;
        }
    }

    // Halves are rounded away from zero.
    public static int RoundToInteger(float value) => Goods.Rounded(value);
    public static float RoundToTwoDecimals(float value) => (float)Math.Round((double)value, 2, MidpointRounding.AwayFromZero);
    public static float RoundToFourDecimals(float value) => (float)Math.Round((double)value, 4, MidpointRounding.AwayFromZero);

    /// <summary>The colour of six digits without "#".</summary>
    public static Color HexToColor32(string hex) => Color.Parse("#" + hex[..6]);

    /// <summary>A colour's six or eight digits without "#"; white if the text isn't a colour.</summary>
    public static string FormatHexColor(string hexColor)
    {
        var digits = hexColor.Replace("#", "");
        if (digits.Length is 6 or 8) return digits;
        if (digits.Length == 3) return string.Concat(digits.Select(digit => $"{digit}{digit}"));
        Stage.Current.Log.Warn($"\"{hexColor}\" isn't a colour of 3, 6 or 8 digits");
        return "FFFFFF";
    }

    public static void SetColoredText(Label? label, string content, string hexColor)
    {
        if (label != null) label.Text = $"<color=#{FormatHexColor(hexColor)}>{content}</color>";
        else Stage.Current.Log.Warn($"there is no label to show \"{content}\"");
    }

    /// <summary>Fills in a text with values from outside, which may not fit its placeholders: a missing value is left out.</summary>
    public static string SafeFormat(string format, IReadOnlyList<string> args)
    {
        try
        {
            return format.FormatWith([.. args]);
        }
        catch (FormatException)
        {
            return SafeFormatFallback(format, args);
        }
    }

    static string SafeFormatFallback(string format, IReadOnlyList<string> args) =>
        Place().Replace(format, place => int.TryParse(place.Groups[1].Value, out int i) ? args.ElementAtOrDefault(i) ?? "" : "");

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Place();
}
