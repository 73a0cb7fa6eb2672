using Starstack.Bench;
using Starstack.Bench.Days;

// Measures how fast the game runs and how hard its fights are: all figures, or those named on the command line. Whole games take
// up to an hour, so they have to be named; words after the name say what to play. "courses" has to be named, too: it only
// prints checksums, to compare with those from before a change.
var all = new Dictionary<string, Action>
{
    ["frame"] = FrameFigures.Measure,
    ["screen"] = FrameFigures.MeasureScreen,
    ["processor"] = ProcessorFigures.Measure,
    ["stalls"] = StallFigures.Measure,
    ["fight"] = FrameFigures.MeasureFight,
    ["courses"] = FightCourses.Measure,
    ["arena"] = ArenaFigures.Measure,
    ["places"] = PlaceFigures.Measure,
    ["campaign"] = () => CampaignFigures.Measure(WordsAfter("campaign")),
    ["modes"] = () => ModeFigures.Measure(WordsAfter("modes")),
    ["days"] = () => DaysFigures.Measure(WordsAfter("days")),
    ["core"] = CoreFigures.Measure,
    ["player"] = PlayerFigures.Measure,
    ["tables"] = TableFigures.Measure,
    ["start"] = StartFigures.Measure,
    ["server"] = ServerFigures.Measure,
};
string[] games = ["campaign", "modes", "days"];
var named = args.TakeWhile((_, i) => i == 0 || !games.Contains(args[i - 1])).ToArray();
foreach (var name in named.Where(name => !all.ContainsKey(name)))
{
    Console.Error.WriteLine($"there is no benchmark \"{name}\"; choose from {string.Join(", ", all.Keys)}");
    return 1;
}
foreach (var (name, measure) in all)
    if (named.Length == 0 ? name != "courses" && !games.Contains(name) : named.Contains(name)) measure();
Saves.Delete();
return 0;

string[] WordsAfter(string name) => [.. args.SkipWhile(other => other != name).Skip(1)];
