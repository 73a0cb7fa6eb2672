using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class ConfigManagerTests : IDisposable
{
    readonly string assets = Directory.CreateTempSubdirectory("starstack-config").FullName;
    readonly Stage stage;
    readonly List<string> errors = [];
    readonly List<float> shares = [];
    int completed;

    public ConfigManagerTests()
    {
        var tables = Directory.CreateDirectory(Path.Combine(assets, "config", "json")).FullName;
        foreach (var kind in TableKind.All) File.WriteAllText(Path.Combine(tables, kind.File + ".json"), """{"version":"3","datas":[{"id":"1"}]}""");
        File.Delete(Path.Combine(tables, "tower.json"));
        File.WriteAllText(Path.Combine(tables, "map.json"), """{"datas":[{"id":1},{"id":[]}]}""");

        stage = new Stage(new StageSettings { Assets = assets });
        stage.Log.Output = null;
        stage.Log.Written += (text, _, level) => errors.Add(text);
        EventManager.AddListener(EventName.LoginComplete, _ => completed++);
        ConfigManager.instance.Progress = shares.Add;
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(assets, true);
    }

    [Fact]
    public void Tables_that_are_missing_or_broken_are_named_and_the_game_goes_on()
    {
        ConfigManager.instance.OnInit();
        Assert.Equal(1, completed);
        Assert.True(GameGlobalVar.instance.IsLoadConfigComplete);
        Assert.Equal(2, errors.Count);
        Assert.Contains(errors, error => error.Contains("tower: the table is missing"));
        Assert.Contains(errors, error => error.Contains("map: row 2"));
        Assert.NotNull(cat.Get(1));
        Assert.Null(tower.Get(1));
        Assert.Equal("3", PlayerPrefsUtils.GetStringPlayerPrefs("loaded_minlevelConfig"));
    }

    [Fact]
    public void Each_sign_in_loads_all_but_the_texts_anew()
    {
        ConfigManager.instance.OnInit();
        Assert.Equal(113, shares.Count);
        Assert.Equal((1 / 113f, 1f), (shares[0], shares[^1]));
        var (texts, heroes) = (language.config, cat.config);

        shares.Clear();
        ConfigManager.instance.OnInit();
        Assert.Equal(112, shares.Count);
        Assert.Same(texts, language.config);
        Assert.NotSame(heroes, cat.config);
        Assert.Equal(2, completed);
    }
}
