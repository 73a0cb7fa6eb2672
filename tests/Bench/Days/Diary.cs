using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>What a life was like: a few lines about each day, and at its end a table of what was reached, lost and left over.</summary>
sealed class Diary(TextWriter output)
{
    /// <summary>How many days' income makes a pile, and for how many days none of it was spent.</summary>
    const int DaysOfAPile = 5, Lately = 10;

    const int BreakthroughStone = 22002;

    static readonly int[] Currencies =
        [Goods.Gold, Goods.HeroExperience, Goods.Diamonds, Goods.Wood, Goods.Stone, Goods.Iron, BreakthroughStone];

    /// <summary>How far a mode was played, since when, and how its fights went.</summary>
    sealed class Mode
    {
        public int Reached, Of, On, Fights, Lost, Overcome;

        public override string ToString() =>
            (Of == 0 ? "" : $"{Reached} of {Of} on day {On}; ") + $"lost {Lost} of {Fights}"
                + (Overcome > 0 ? $", {Overcome} won later" : "");
    }

    /// <summary>How much of an item came in and went out on a day.</summary>
    sealed class Flow
    {
        public long In, Out;
    }

    readonly Dictionary<string, Mode> modes = [];
    readonly HashSet<string> known = [];
    readonly List<Dictionary<int, Flow>> days = [[]];
    readonly List<string> fights = [], novelties = [];
    readonly HashSet<int> lacks = [];
    readonly List<int> daysWithNews = [], daysWithDefeats = [], idleMinutes = [], repeatedMinutes = [];
    readonly Dictionary<int, int> daysShort = [];
    double repeated;
    (long Own, long Rival) strengths;

    int Day => days.Count;

    /// <summary>Records all items that come and go. Has to be called again whenever the game starts.</summary>
    public void Listen() => Answers.On<ChangeNetBaseInfo>(Protocol.Item.GetItemChangeInfo(), change =>
    {
        foreach (var entry in change.change_item_list)
        {
            if (!days[^1].TryGetValue(entry.id, out var flow)) days[^1][entry.id] = flow = new();
            if (entry.num > 0) flow.In += entry.num;
            else flow.Out -= entry.num;
        }
    });

    public void New(string what)
    {
        if (known.Add(what)) novelties.Add(what);
    }

    /// <summary>Notes an item that the player is short of.</summary>
    public void NoteLack(int item) => lacks.Add(item);
    public void ClearLacks() => lacks.Clear();

    /// <param name="seconds">Spent on levels won before, since new ones were too hard.</param>
    public void Repeated(double seconds) => repeated += seconds;

    public void Reached(string mode, int reached, int of)
    {
        var record = Of(mode);
        if (reached > record.Reached) (record.Reached, record.Of, record.On) = (reached, of, Day);
    }

    /// <param name="before">How often this fight was lost before.</param>
    public void Fought(string mode, string name, bool won, int before)
    {
        New(mode);
        var record = Of(mode);
        record.Fights++;
        if (!won) record.Lost++;
        else if (before > 0) record.Overcome++;
        if (name != "" && (!won || before > 0)) fights.Add($"{name} {(won ? "won" : "lost")}");
    }

    public void GaveUp(string name, string why) => fights.Add($"{name} given up ({why})");

    public void Rival(long own, long other) => strengths = (own, other);

    Mode Of(string mode) => modes.TryGetValue(mode, out var known) ? known : modes[mode] = new();

    /// <param name="idle">Seconds of the day in which there was nothing to do.</param>
    public void EndDay(Account account, Trainer trainer, Outfitter outfitter, double idle)
    {
        idleMinutes.Add((int)(idle / 60));
        repeatedMinutes.Add((int)(repeated / 60));
        repeated = 0;
        foreach (int item in lacks) daysShort[item] = daysShort.GetValueOrDefault(item) + 1;
        if (novelties.Count > 0) daysWithNews.Add(Day);
        if (fights.Exists(fight => fight.EndsWith("lost"))) daysWithDefeats.Add(Day);
        output.WriteLine($"day {Day}: {string.Join(", ", modes.Where(mode => mode.Value.Of > 0).Select(mode => $"{mode.Key} {mode.Value.Reached}"))}; power {account.Power(trainer.Team):#,0}, "
            + $"{string.Join(" ", trainer.Team.Select(id => $"{account.Name(id)} {trainer.Hero(id).lv}/{trainer.Hero(id).quality}"))}; gear {outfitter.Summary}; idle {idleMinutes[^1]} min, repeated {repeatedMinutes[^1]} min");
        Line("new", novelties);
        Line("fights", fights);
        Line("short of", lacks.Select(account.Name));
        Line("left over", Unspent(account).Select(item => $"{account.Owned(item):#,0} {account.Name(item)} (+{days[^1].GetValueOrDefault(item)?.In ?? 0:#,0} -{days[^1].GetValueOrDefault(item)?.Out ?? 0:#,0})"));
        output.Flush();
        fights.Clear();
        novelties.Clear();
        lacks.Clear();
        days.Add([]);

        void Line(string name, IEnumerable<string> entries)
        {
            if (entries.Any()) output.WriteLine($"  {name}: {string.Join(", ", entries)}");
        }
    }

    /// <summary>The piles: items that come in on most days, and weren't spent lately.</summary>
    IEnumerable<int> Unspent(Account account)
    {
        Dictionary<int, Flow>[] last = [.. days.TakeLast(Lately)];
        return from item in last.SelectMany(day => day.Keys).Distinct().Order()
               let flows = last.Select(day => day.GetValueOrDefault(item) ?? new()).ToArray()
               where 2 * flows.Count(flow => flow.In > 0) >= flows.Length && flows.All(flow => flow.Out == 0)
                   && account.Owned(item) > DaysOfAPile * flows.Average(flow => flow.In)
               select item;
    }

    /// <summary>Writes the final table, with rows like "| what | how it was |".</summary>
    public void Conclude(Account account, Outfitter outfitter)
    {
        days.RemoveAt(days.Count - 1);
        foreach (var (name, mode) in modes) Row(name, $"{mode}");
        foreach (int item in Currencies)
            Row(account.Name(item), $"{days.Sum(day => day.GetValueOrDefault(item)?.In ?? 0):#,0} earned, {days.Sum(day => day.GetValueOrDefault(item)?.Out ?? 0):#,0} spent, {account.Owned(item):#,0} left");
        Row("power, and the last rival's", $"{strengths.Own:#,0}, {strengths.Rival:#,0}");
        Row("gear", outfitter.Summary);
        Row("days with something new", string.Join(" ", daysWithNews));
        Row("days with a defeat", string.Join(" ", daysWithDefeats));
        Minutes("idle minutes", idleMinutes);
        Minutes("minutes spent on old levels", repeatedMinutes);
        Row("days that ended short of",
            string.Join(", ", daysShort.OrderByDescending(item => item.Value).Select(item => $"{account.Name(item.Key)} {item.Value}")));
        Row($"only grew in the last {Lately} days",
            string.Join(", ", Unspent(account).Select(item => $"{account.Owned(item):#,0} {account.Name(item)}")));

        void Minutes(string what, List<int> days) =>
            Row(what, $"{days.Sum()} on {days.Count(minutes => minutes > 0)} days, {days.Max()} at most");
        void Row(string what, string how) => output.WriteLine($"| {what} | {how} |");
    }
}
