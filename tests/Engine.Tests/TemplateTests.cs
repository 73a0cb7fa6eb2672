using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("starstack-").FullName;
    readonly List<string> faults = [];
    readonly Stage stage;

    public TemplateTests()
    {
        stage = new Stage(new StageSettings { Assets = folder });
        stage.Log.Output = null;
        stage.Log.Written += (text, _, _) => faults.Add(text);
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, true);
    }

    void Write(string path, string xml)
    {
        var file = Path.Combine(folder, "prefab", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
    }

    void WriteTheme() => Write("theme/basics.xml", """
        <words>
          <image with="Image" />
          <text with="Label" />
          <button is="image" with="Button"><text name="{label=text}" if="{text}" text="{text}" font="40" /></button>
          <list is="image" with="ScrollArea" content="Viewport/Content"><node name="Viewport"><node name="Content" pin="top" size="*,100"><content /></node></node></list>
        </words>
        """);

    SceneObject Open(string path) => stage.Resources.Template(path)!.Copy(SceneObject.OverFrame("layer"));

    public sealed class Owner : Component
    {
        public float speed = 1;
        public int[] steps = [];
        public SceneObject? target;
        public List<Button> buttons = [];
        public string[] seen = [];

        protected override void OnCreated() => seen = [$"{speed} {steps.Sum()} {target!.Name} {buttons.Count}"];
    }

    public sealed class Picky : Component
    {
        [Field] public string? Taste { get; set => field = value is "cheap" ? throw new InvalidOperationException("not cheap") : value; }
    }

    [Fact]
    public void A_screen_is_built_as_its_template_says()
    {
        WriteTheme();
        Write("UI/Shop/ShopPanel.xml", """
            <node>
              <Owner speed="2.5" steps="1|2|3" target="list/Viewport/Content/ cell (2)" buttons="buy|no" />
              <button name="buy" at="90,1716" size="600,124" text="购买" label="txtBuy" />
              <button name="no" pin="bottom-right" at="-30,-40" size="200,80" />
              <list name="list" at="90,200" size="900,1000"><image name=" cell ({n})" repeat="3" at="0,0" size="*,50" hidden="true" /></list>
              <text name="title" at="90,100" font="50" text="{0}/{1}" />
            </node>
            """);

        var screen = Open("prefab/ui/shop/SHOPPANEL");
        Assert.Empty(faults);
        Assert.Equal("ShopPanel", screen.Name);
        Assert.Equal(ObjectLayers.UI, screen.Find("list/Viewport")!.Layer);
        Assert.Equal("2.5 6  cell (2) 2", screen.Get<Owner>()!.seen[0]);
        Assert.Same(screen.Find("list/Viewport/Content/ cell (2)"), screen.Get<Owner>()!.target);
        Assert.Equal("购买", screen.Find("buy/txtBuy")!.Get<Label>()!.Text);
        Assert.Empty(screen.Find("no")!.Children);
        Assert.Equal("{0}/{1}", screen.Find("title")!.Get<Label>()!.Text);

        var corners = new Vector2[4];
        screen.Find("buy")!.Box.WorldCorners(corners);
        Assert.Equal((new Vector2(90, 80), new Vector2(690, 204)), (corners[0], corners[2]));
        screen.Find("no")!.Box.WorldCorners(corners);
        Assert.Equal((new Vector2(850, 40), new Vector2(1050, 120)), (corners[0], corners[2]));
        Assert.Equal(new Vector2(900, 50), screen.Find("list/Viewport/Content/ cell (3)")!.Box.Size);
        Assert.Equal(new Vector2(990, 70), screen.Find("title")!.Box.Size);
    }

    [Theory]
    [InlineData("<node>\n<imge />\n<text text=\"kept\" /></node>", 2, "imge")]
    [InlineData("<node>\n\n<text colour=\"red\" text=\"kept\" /></node>", 3, "colour")]
    [InlineData("<node><text text=\"kept\" />\n<text color=\"rot\" /></node>", 2, "rot")]
    [InlineData("<node><text text=\"kept\" />\n<node size=\"wide\" /></node>", 2, "wide")]
    [InlineData("<node><text text=\"kept\" />\n<node text=\"#12\" /></node>", 2, "text")]
    [InlineData("<node><text text=\"kept\" />\n<list content=\"nowhere\" /></node>", 2, "nowhere")]
    [InlineData("<node><text text=\"kept\" />\n<Nobody /></node>", 2, "Nobody")]
    [InlineData("<node><text text=\"kept\" />\n<node with=\"Picky\" taste=\"cheap\" /></node>", 2, "not cheap")]
    [InlineData("<node><text text=\"kept\" />\n<node repeat=\"often\" /></node>", 2, "often")]
    [InlineData("<node><words><self is=\"self\" /></words><text text=\"kept\" />\n<self /></node>", 2, "self")]
    public void A_template_fault_is_logged_with_its_line_and_the_rest_still_loads(string xml, int line, string word)
    {
        WriteTheme();
        Write("broken.xml", xml);
        Assert.Equal("kept", Open("broken").GetInChildren<Label>()!.Text);
        Open("broken");
        var fault = Assert.Single(faults);
        Assert.StartsWith($"prefab/broken.xml:{line}:", fault);
        Assert.Contains(word, fault);
    }

    [Fact]
    public void A_broken_or_missing_template_is_null_and_reported_once()
    {
        Write("half.xml", "<node>\n<text");
        Assert.Null(stage.Resources.Template("half"));
        Assert.Null(stage.Resources.Template("half"));
        Assert.StartsWith("prefab/half.xml:2:", Assert.Single(faults));
        Assert.Null(stage.Resources.Template("none"));
        Assert.Null(stage.Resources.Template("none"));
        Assert.Equal(2, faults.Count);
    }

    [Fact]
    public void Names_of_text_files_ignore_case_and_a_missing_file_is_logged_once()
    {
        Directory.CreateDirectory(Path.Combine(folder, "config"));
        File.WriteAllText(Path.Combine(folder, "config", "SwitchLanguage.json"), "{}");
        Assert.Equal("{}", stage.Resources.Text("Config/switchlanguage"));
        Assert.Null(stage.Resources.Text("config/nothing") ?? stage.Resources.Text("config/nothing"));
        Assert.Contains("config/nothing", Assert.Single(faults));
    }

    [Fact]
    public void An_image_whose_template_names_a_missing_sprite_shows_a_stand_in()
    {
        WriteTheme();
        Write("cell.xml", "<image sprite=\"gone\" />");
        Assert.NotNull(Open("cell").Get<Image>()!.Sprite);
        Assert.Contains("gone", string.Join('\n', faults));
    }

    [Fact]
    public void Texts_by_id_follow_the_language()
    {
        WriteTheme();
        Write("hello.xml", "<text text=\"#7\" />");
        Phrase.Lookup = id => $"你好{id}";
        var label = Open("hello").Get<Label>()!;
        Assert.Equal("你好7", label.Text);
        Phrase.Lookup = id => $"hello {id}";
        Phrase.RefreshAll();
        Assert.Equal("hello 7", label.Text);
    }
}
