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
        if (ask.cmd == "reinit") Reset(Handler.Features.FirstOrDefault(feature => feature.Name == ask.args).OrUnknown());
        else Run(ask.cmd, Numbers(ask.args));
    }

    void Run(string command, int[] numbers)
    {
        switch (command, numbers)
        {
            // Things
            case ("add_item", [var id, var count]):
                Refuse.Unless(count > 0, Refusal.NotPossible);
                Player.Give([new(id, count)], SourceType.Developer);
                break;
            case ("reduce_item", [var id, var count]):
                Player.Pay([new(id, Math.Min(count, Player.Owned(id)))], SourceType.Developer);
                break;
            case ("reset_bp", _): Reset(typeof(Bag)); break;
            case ("recharge", [var id]): Player.Get<Shops>().Hand(Tables.Get<recharge_goods>(id).OrUnknown()); break;
            case ("reduce_privilege_card_time", [var id, var seconds]): Player.Get<Perks>().Shorten(id, seconds); break;
            case ("send_item_email" or "send_item_list_email", [_, _, ..]):
                Player.Get<Mail>()
                    .Send(Mail.FromDevelopers, [.. numbers.Chunk(2)
                        .Select(pair => new itemInfo(Tables.Get<item>(pair[0]).OrUnknown().id, pair.ElementAtOrDefault(1)))]);
                break;

            // Progress
            case ("pass_level", [var id, ..]): PassLevels(id, numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(3)); break;
            case ("reset_level", _):
                Reset(typeof(Campaign));
                PushLevels();
                break;
            case ("pass_tower", [var floor]): Player.Get<Tower>().Skip(Tables.Get<tower>(floor).OrUnknown()); break;
            case ("pass_trial", [var trial]): Player.Get<Trials>().Skip(Tables.Get<temple_trials>(trial).OrUnknown()); break;
            case ("reset_tower", _): Reset(typeof(Tower)); break;
            case ("add_task_times", [var id, var times]): Player.Get<Tasks>().Advance(Tables.Get<task>(id).OrUnknown(), times); break;
            case ("reset_task", _): Reset(typeof(Tasks)); break;
            // These two raise all heroes to the top, or to the level or quality asked for.
            case ("lvup_hero_max", _): Player.Get<Heroes>().RaiseAll(hero => hero.lv = StepOf(Tables.All<cat_lvup>()[^1].id)); break;
            case ("qualityup_hero_max", _):
                Player.Get<Heroes>().RaiseAll(hero => hero.quality = StepOf(Tables.All<cat_qualup>()[^1].id));
                break;
            case ("town_set_building", [var id, var level]): Player.Get<Town>().Build(Tables.Get<town>(id).OrUnknown().id, level); break;
            case ("town_institut_open_all", [var id]): Player.Get<Town>().Learn(Tables.Get<town_institute_science>(id).OrUnknown()); break;
            case ("open_function", _):
                foreach (var row in Tables.All<function_open>())
                    if (numbers.Length == 0 || numbers.Contains(row.id)) Player.Get<Functions>().Open(new(row.id));
                Player.Push(Protocol.Function.proto_mod, Protocol.Function.proto_functionmgr_get_info, Player.Get<Functions>().Info());
                break;

            // Time. The game learns of a new day at its next heartbeat, as always.
            case ("day_reset", _): Calendar.Skip(1); break;
            case ("week_reset", _): Calendar.Skip(Calendar.NextWeek(Calendar.Today) - Calendar.Today); break;
            case ("month_reset", _):
                var day = DateOnly.FromDayNumber(Calendar.Today);
                Calendar.Skip(DateTime.DaysInMonth(day.Year, day.Month) - day.Day + 1);
                break;
            // the cat food's period began that long ago
            case ("set_period_begin", [var seconds]): Player.Get<Journey>().Backdate(seconds); break;
            case ("add_online_time", [var seconds]): Player.Get<OnlineRewards>().Add(seconds); break;

            // Sign-in. A ban counts from the next one.
            case ("ban" or "unban", _): Player.Get<Role>().banned = command == "ban"; break;
            case ("close_socket", _): Player.Connection!.End(); break;
            default: throw new RefusedException(Refusal.NotPossible);
        }

        int StepOf(int top) => numbers is [var step, ..] ? Math.Clamp(step, 1, top) : top;
    }

    /// <summary>Resets a feature. What isn't pushed shows only when the game starts again.</summary>
    void Reset(Type feature)
    {
        var fresh = Player.Reset(feature);
        fresh.PushState();
        fresh.PushMissed();
    }

    /// <summary>Wins a level, after all earlier ones that aren't passed yet.</summary>
    void PassLevels(int id, int difficulty, int stars)
    {
        var campaign = Player.Get<Campaign>();
        Tables.Get<level>(id).OrUnknown();
        foreach (var level in Tables.All<level>())
            if (level.id > campaign.highest && level.id < id) campaign.Win(level, 1, 3, 1);
        campaign.Win(Tables.Get<level>(id)!, Math.Clamp(difficulty, 1, 3), Math.Clamp(stars, 1, 3), 1);
        PushLevels();
    }

    void PushLevels() => Player.Push(Protocol.level.proto_mod, Protocol.level.proto_levelInfo, Player.Get<Campaign>().Info());

    static int[] Numbers(string? text)
    {
        var parts = (text ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new int[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            Refuse.Unless(int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i]), Refusal.NotPossible);
        return numbers;
    }
}
