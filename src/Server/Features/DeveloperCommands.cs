using System.Globalization;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Commands for testing. They exist only on a server that runs for developers.</summary>
sealed class DeveloperCommands : Feature
{
    [Handles(Protocol.GM.proto_mod, Protocol.GM.itemGM)]
    void Run(ItemGmCmd ask)
    {
        Refuse.Unless(Player.World.Settings.Developer, Refusal.NotPossible);
        var numbers = Numbers(ask.args);
        switch (ask.cmd, numbers)
        {
            case ("add_item", [var id, var count]):
                Refuse.Unless(count > 0, Refusal.NotPossible);
                Player.Give([new(id, count)], Source.Developer);
                break;
            case ("reduce_item", [var id, var count]):
                Player.Pay([new(id, Math.Min(count, Player.Owned(id)))], Source.Developer);
                break;
            case ("pass_level", [var id, ..]):
                PassLevels(id, numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(3));
                break;
            case ("day_reset", _): // told with the next heartbeat, like any other day
                Player.World.SkipDay();
                break;
            case ("open_function", _):
                foreach (var row in Tables.All<function_open>())
                    if (numbers.Length == 0 || numbers.Contains(row.id)) Player.Get<Functions>().Open(new(row.id));
                Player.Push(Protocol.Function.proto_mod, Protocol.Function.proto_functionmgr_get_info, Player.Get<Functions>().Info());
                break;
            default:
                throw new RefusedException(Refusal.NotPossible);
        }
    }

    /// <summary>Wins a level, after all before it that aren't passed yet.</summary>
    void PassLevels(int id, int difficulty, int stars)
    {
        var campaign = Player.Get<Campaign>();
        Tables.Get<level>(id).OrUnknown();
        foreach (var level in Tables.All<level>())
            if (level.id > campaign.highest && level.id < id) campaign.Win(level, 1, 3, 1);
        campaign.Win(Tables.Get<level>(id)!, Math.Clamp(difficulty, 1, 3), Math.Clamp(stars, 1, 3), 1);
        Player.Push(Protocol.level.proto_mod, Protocol.level.proto_levelInfo, campaign.Info());
    }

    static int[] Numbers(string? text)
    {
        var parts = (text ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new int[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            Refuse.Unless(int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i]), Refusal.NotPossible);
        return numbers;
    }
}
