using Starstack.Bench;

// Measures what the game has to hold: all figures, or those named on the command line. "campaign" and "modes" play for an
// hour, so they have to be named; what follows them says what is played. "courses" are no figures, but compared with others.
var all = new Dictionary<string, Action>
{
    ["frame"] = FrameFigures.Measure,
    ["screen"] = FrameFigures.MeasureScreen,
    ["fight"] = FrameFigures.MeasureFight,
    ["courses"] = FightCourses.Measure,
    ["arena"] = ArenaFigures.Measure,
    ["campaign"] = () => CampaignFigures.Measure([.. args.SkipWhile(name => name != "campaign").Skip(1)]),
    ["modes"] = () => ModeFigures.Measure([.. args.SkipWhile(name => name != "modes").Skip(1)]),
    ["core"] = CoreFigures.Measure,
    ["player"] = PlayerFigures.Measure,
    ["tables"] = TableFigures.Measure,
    ["start"] = StartFigures.Measure,
    ["server"] = ServerFigures.Measure,
};
var named = args.TakeWhile((_, i) => i == 0 || args[i - 1] is not ("campaign" or "modes")).ToArray();
foreach (var name in named.Where(name => !all.ContainsKey(name)))
{
    Console.Error.WriteLine($"no figures \"{name}\"; there are {string.Join(", ", all.Keys)}");
    return 1;
}
foreach (var (name, measure) in all)
    if (named.Length == 0 ? name is not ("campaign" or "modes" or "courses") : named.Contains(name)) measure();
Saves.Delete();
return 0;
