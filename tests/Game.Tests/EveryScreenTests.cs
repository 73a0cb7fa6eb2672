using System.Reflection;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class EveryScreenTests
{
    /// <summary>Opens every screen that there is and names the nodes that its class looks for and its template lacks.</summary>
    [Fact]
    public void Templates_have_the_nodes_that_their_screens_look_for()
    {
        var names = typeof(UIModule).GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (string)field.GetValue(null)!).ToArray();
        var faults = new List<string>();
        for (int i = 0; i + 1 < names.Length; i += 2)
        {
            var (pannel, template) = (names[i], names[i + 1]);
            using var game = new GameStage();
            if (!GameUIManager.Instance.IsBuilt(pannel)) continue;
            ConfigManager.instance.OnInit();
            var path = game.Stage.Templates.All.FirstOrDefault(path => Path.GetFileName(path).Equals(template, StringComparison.OrdinalIgnoreCase));
            if (path == null)
            {
                faults.Add($"{pannel}: no template \"{template}\"");
                continue;
            }
            GameUIManager.Instance.OnOpenModulePannel(UILayerConfig.UITipsLayer, pannel, template, path[..^template.Length]);
            faults.AddRange(game.Complaints.Where(text => text.Contains("its template")));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
