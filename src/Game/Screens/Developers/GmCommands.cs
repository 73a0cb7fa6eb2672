using System.Globalization;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Commands that developers write as numbers: "1#1#21001_100" gives 100 diamonds.</summary>
public static class GmCommands
{
    /// <summary>Reads a command; null for a text that names none. Anything after a third "#" is ignored.</summary>
    public static ItemGmCmd? Read(string text)
    {
        if (text.Split('#') is not [var kind, var number, var about, ..]
            || !int.TryParse(kind, NumberStyles.Integer, CultureInfo.InvariantCulture, out int a)
            || !int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out int b)) return null;
        return (a, b) switch
        {
            (1, 1) => new("add_item", about),
            (1, 2) => new("reduce_item", about),
            (1, 3) => new("reset_bp", ""),
            (2, 1) => new("pass_level", about),
            (2, _) => new("reset_level", ""),
            (3, 1) => new("add_task_times", about),
            (3, _) => new("reset_task", ""),
            (4, 1) => new("send_item_email", about),
            (4, 2) => new("send_item_list_email", about),
            (5, 1) => new("day_reset", ""),
            (5, 2) => new("week_reset", ""),
            (5, 3) => new("month_reset", ""),
            (6, 1) => new("reset_tower", ""),
            (6, _) => new("pass_tower", about),
            (7, 1) => new("recharge", about),
            (8, _) => new("reinit", about),
            (9, 1) => new("ban", about),
            (9, 2) => new("unban", about),
            (10, 1) => new("set_period_begin", about),
            (11, 1) => new("town_set_building", about),
            (12, 1) => new("add_online_time", about),
            (13, 1) => new("reduce_privilege_card_time", about),
            _ => null,
        };
    }
}
