using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Remembers how the last fight was booked. If the connection breaks before the answer arrives, the game reports again: it
/// gets the same answer, and nothing is booked twice.
/// </summary>
sealed class BattleReports : Feature
{
    public string? last;
    public string answer = "";

    public T Once<T>(BattleReport report, Func<T> book)
    {
        if (report.battle != null && report.battle == last) return Json.Read<T>(answer);
        var booked = book();
        (last, answer) = (report.battle, Json.Write(booked));
        return booked;
    }
}
