using Starstack.Bench;

// Measures what the game has to hold: all figures, or those named on the command line.
var all = new Dictionary<string, Action>
{
    ["frame"] = FrameFigures.Measure,
    ["screen"] = FrameFigures.MeasureScreen,
    ["fight"] = FrameFigures.MeasureFight,
    ["campaign"] = CampaignFigures.Measure,
    ["core"] = CoreFigures.Measure,
    ["player"] = PlayerFigures.Measure,
    ["tables"] = TableFigures.Measure,
    ["start"] = StartFigures.Measure,
    ["server"] = ServerFigures.Measure,
};
foreach (var name in args.Where(name => !all.ContainsKey(name)))
{
    Console.Error.WriteLine($"no figures \"{name}\"; there are {string.Join(", ", all.Keys)}");
    return 1;
}
foreach (var (name, measure) in all)
    if (args.Length == 0 || args.Contains(name)) measure();
Saves.Delete();
return 0;
