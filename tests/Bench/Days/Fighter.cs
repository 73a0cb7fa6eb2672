using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Drive;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>
/// Plays fights by commands of ./drive, as long as a visit lasts. A lost fight is tried once more, with another hero and all
/// that has been bought meanwhile; then it waits until the team has become stronger.
/// </summary>
/// <param name="learn">Runs after each defeat in <see cref="Win"/>.</param>
sealed partial class Fighter(Driver driver, Account account, Trainer trainer, Diary diary, Action learn)
{
    const int Tries = 2;
    const double ShortestFight = 120, Stronger = 1.02;

    /// <summary>How often a fight was lost since it was last won, and with how much power the last time.</summary>
    readonly Dictionary<string, (int Times, long Power)> defeats = [];

    /// <summary>Seconds of the visit that are left.</summary>
    public double Left { get; set; }

    public bool HasTime => Left > ShortestFight;

    /// <summary>Tries a fight until it is won or no tries are left; says whether it was won.</summary>
    /// <param name="where">What the command "enter" takes, like "tower 5".</param>
    /// <param name="tickets">How many tries are left at most.</param>
    public bool Win(string mode, string name, string where, Action? arrange = null, int tickets = Tries)
    {
        var before = defeats.GetValueOrDefault(name);
        if (before.Times >= Tries && account.Power(trainer.Team) < Stronger * before.Power) return false;
        for (int i = 0; i < Math.Min(Tries, tickets) && HasTime; i++)
        {
            if (Fight(mode, name, where, arrange)) return true;
            learn();
        }
        return false;
    }

    /// <summary>Plays a fight once, and notes its result.</summary>
    public bool Fight(string mode, string name, string? where, Action? arrange = null)
    {
        int lost = defeats.GetValueOrDefault(name).Times;
        bool won = Play(where, lost, name, arrange);
        defeats[name] = won ? default : (lost + 1, account.Power(trainer.Team));
        diary.Fought(mode, name, won, lost);
        return won;
    }

    /// <summary>Plays a fight without noting its result.</summary>
    /// <param name="where">None for the first level, which has begun by itself.</param>
    public bool Play(string? where, int defeats = 0, string name = "", Action? arrange = null)
    {
        if (where != null) State.fightCatIds = [.. trainer.LineUp(defeats)];
        arrange?.Invoke();
        if (account.IsOpen(Openings.Speed))
            foreach (var kind in Enum.GetValues<LevelType>()) State.SetAddSpeedStatus(true, 1, kind);
        var said = Do([.. where == null ? Array.Empty<string>() : [$"enter {where}"], "play careful"]);
        // Two sides that can't hurt each other would fight forever.
        if (said.StartsWith("error"))
        {
            diary.GaveUp(name, said);
            Game.Fight.Current.Referee.GiveUp();
            GoHome();
        }
        return said.StartsWith("ok won");
    }

    /// <summary>Walks as far as the food lasts. Returns how many fights were on the way, and how many were lost.</summary>
    public (int Fought, int Lost) Walk()
    {
        var said = Do("open LevelExpeditionReadyPannel", "tap entry/fightBtn", "wait UpgradeStarTemplate 20", "run 1", "play careful");
        var walk = Walked().Match(said);
        if (!walk.Success) throw new InvalidOperationException($"the walk failed: {said}");
        return (int.Parse(walk.Groups["fought"].Value), int.Parse(walk.Groups["lost"].Value));
    }

    /// <summary>Begins a new visit, hours after the last.</summary>
    public void BeginVisit(double hours, double seconds)
    {
        Left = seconds;
        if (hours > 0) driver.Do($"restart {hours.ToString(CultureInfo.InvariantCulture)}");
        Arrive();
    }

    /// <summary>Restarts the game, which leads home unless a level of the campaign is still in play.</summary>
    public void GoHome()
    {
        driver.Do("restart");
        Arrive();
    }

    void Arrive()
    {
        Do("event ModuleLoadingSucceed 20", "unseen");
        // Lessons end with the first level. Once fought, it has an entry in defeats, even if it was won.
        if (defeats.Count > 0) driver.Do("learnt");
        diary.Listen();
    }

    /// <summary>Gives commands until one fails, and returns the last answer. Their time is taken from the visit.</summary>
    string Do(params string[] commands)
    {
        double start = driver.Time;
        var said = "";
        foreach (var command in commands)
            if (!(said = driver.Do(command)).StartsWith("ok")) break;
        Left -= driver.Time - start;
        return said;
    }

    [GeneratedRegex(@"fought (?<fought>\d+) and lost (?<lost>\d+)")]
    private static partial Regex Walked();
}
