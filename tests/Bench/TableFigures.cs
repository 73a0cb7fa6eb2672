using System.Text.Json;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>Loading all data tables, next to merely parsing the same bytes.</summary>
static class TableFigures
{
    public static void Measure()
    {
        var assets = new Resources(null).Folder;
        var files = Directory.GetFiles(Path.Combine(assets, "config", "json"), "*.json");
        var ours = Timing.Of(() => TableSet.FromFolder(assets), times: 100, warmUp: 300);
        var raw = Timing.Of(() =>
        {
            foreach (var file in files) JsonDocument.Parse(File.ReadAllBytes(file)).Dispose();
        }, times: 100, warmUp: 300);
        Console.WriteLine($"all {files.Length} tables, {files.Sum(f => new FileInfo(f).Length) / 1024} KB: {ours.Median:0.0} ms; parsing alone {raw.Median:0.0} ms; ratio {ours.Median / raw.Median:0.0}");
    }
}
