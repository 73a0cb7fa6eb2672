using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class TemplateFileTests
{
    [Fact]
    public void Every_template_is_built_without_a_fault()
    {
        using var stage = new Stage();
        stage.Log.Output = null;
        var faults = new List<string>();
        stage.Log.Written += (text, _, level) => faults.Add($"{level}: {text}");
        GameScene.Build();
        // Templates in the top folder are show rooms, whose components are in src/Desktop.
        foreach (var path in stage.Templates.All.Where(path => path.Count(c => c == '/') > 1)) stage.Resources.Template(path);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
