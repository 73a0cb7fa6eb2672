using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// Remembers how the last fight was recorded. If the connection breaks before the answer arrives, the game reports again: it
/// gets the same answer, and nothing is recorded twice.
/// </summary>
sealed class BattleReports : Feature
{
    public string? last;
    public string answer = "";

    public T Once<T>(BattleReport report, Func<T> record)
    {
        if (report.battle != null && report.battle == last) return Json.Read<T>(answer);
        var recorded = record();
        (last, answer) = (report.battle, Json.Write(recorded));
        return recorded;
    }
}
