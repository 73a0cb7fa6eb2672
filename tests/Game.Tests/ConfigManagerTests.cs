using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class ConfigManagerTests
{
    [Fact]
    public void Missing_and_broken_tables_are_named_and_the_start_goes_on()
    {
        var folder = Directory.CreateTempSubdirectory("starstack-config-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "config", "json"));
        File.WriteAllText(Path.Combine(folder, "config", "json", "cat.json"), """{"datas":[{"id":1101},""");
        File.WriteAllText(Path.Combine(folder, "config", "json", "item.json"), """{"datas":[{"id":5}]}""");
        using (var stage = new Stage(new StageSettings { Assets = folder }))
        {
            stage.Log.Output = null;
            var errors = new List<string>();
            stage.Log.Written += (text, _, level) => errors.Add(text);
            int complete = 0;
            EventName.LoginComplete.Hear(() => complete++);
            ConfigManager.instance.OnInit();
            Assert.Equal((1, true), (complete, State.IsLoadConfigComplete));
            Assert.Contains(errors, text => text.StartsWith("cat: "));
            Assert.Contains("level: the table is missing", errors);
            Assert.NotNull(item.Get(5));
        }
        Directory.Delete(folder, true);
    }
}
