using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class PainterTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });
    readonly Painter painter = new();
    readonly SceneObject camera = new("MainCamera");

    public PainterTests() => camera.Add<Camera>();

    public void Dispose() => stage.Dispose();

    sealed class Mark : WorldVisual
    {
        public override void Draw(DrawList list) => Note(list, Object.Name);
    }

    sealed class ScreenMark : ScreenVisual
    {
        public override void Draw(DrawList list) => Note(list, Object.Name);
    }

    sealed class Broken : ScreenVisual
    {
        public override void Draw(DrawList list)
        {
            list.SetEffect(new DrawEffect(EffectKind.Grey, default));
            throw new InvalidOperationException("oops");
        }
    }

    static readonly List<string> drawn = [];

    static void Note(DrawList list, string name)
    {
        drawn.Add(list.Alpha == 1 ? name : $"{name} {list.Alpha}");
        list.Quad(Matrix3x2.Identity, new RectF(0, 0, 1, 1), null, default, Color.White);
    }

    string Paint()
    {
        drawn.Clear();
        painter.Paint(stage);
        return string.Join(", ", drawn);
    }

    static SceneObject World(string name, int order, SceneObject? parent = null)
    {
        var node = new SceneObject(name, parent);
        node.Add<Mark>().Order = order;
        return node;
    }

    static SceneObject Screen(string name, SceneObject? parent = null, int? canvas = null)
    {
        var node = new SceneObject(name, parent);
        node.Add<ScreenMark>();
        if (canvas is { } order) node.Add<Canvas>().Order = order;
        return node;
    }

    [Fact]
    public void The_world_is_drawn_first_then_the_screens_both_sorted_by_order()
    {
        var above = Screen("above", canvas: 2000);
        var below = Screen("below", canvas: 1000);
        var bar = Screen("bar", below, canvas: 999);
        Screen("plain", below);
        Screen("onBar", bar);
        var cat = World("cat", 5);
        World("tile", 1);
        World("dog", 5);
        Screen("tag", cat, canvas: 7);

        Assert.Equal("tile, cat, dog, tag, below, plain, bar, onBar, above", Paint());
        cat.Get<Mark>()!.Order = 6;
        above.Active = false;
        Assert.Equal("tile, dog, cat, tag, below, plain, bar, onBar", Paint());
        // What a finger drags is above them all.
        cat.Get<Mark>()!.Order = WorldVisual.AboveScreens;
        Assert.Equal("tile, dog, tag, below, plain, bar, onBar, cat", Paint());
    }

    [Fact]
    public void Groups_fade_and_masks_clip_all_nodes_below_them()
    {
        var screen = Screen("screen", canvas: 1);
        screen.Position = new(Camera.Frame / 2, 0);
        screen.Box.Size = Camera.Frame;
        screen.Add<Group>().Alpha = 0.5f;
        var window = Screen("window", screen);
        window.Box.Size = new(200, 100);
        window.Add<Mask>();
        window.Add<Group>().Alpha = 0.5f;
        Screen("row", window);
        var gone = Screen("gone", screen);
        gone.Add<Group>().Alpha = 0;

        Assert.Equal("screen 0.5, window 0.25, row 0.25", Paint());
        Assert.Equal(new RectF(440, 910, 200, 100), painter.List.Commands[^1].Clip);
    }

    [Fact]
    public void A_drawing_error_is_logged_once_and_the_rest_is_drawn()
    {
        stage.Log.Output = null;
        var screen = Screen("screen", canvas: 1);
        new SceneObject("broken", screen).Add<Broken>();
        Screen("after", screen);

        Assert.Equal("screen, after", Paint());
        Assert.Equal("screen, after", Paint());
        Assert.Equal(1, stage.Log.Errors);
        Assert.All(painter.List.Commands, command => Assert.Equal(EffectKind.None, command.Effect.Kind));
    }

    [Fact]
    public void A_texture_page_that_could_not_be_read_ahead_is_read_when_needed()
    {
        int tries = 0;
        var page = new Texture("page", 1, 1, () => tries++ == 0 ? throw new IOException() : [1, 2, 3, 4]);
        page.ReadAhead();
        Assert.Equal([1, 2, 3, 4], page.Pixels);
    }

    [Fact]
    public void A_bar_changes_its_width_but_not_its_height_or_left_edge()
    {
        var page = new Texture("page", 100, 20, () => []);
        var bar = new SceneObject("bar").Add<WorldSprite>();
        bar.Sprite = new Sprite("bar", page, new RectF(0, 0, 1, 1), 100, 20, default);
        bar.Origin = new(0, 0.5f);
        camera.Position = default;

        (float, float, float) Drawn()
        {
            var corners = painter.Paint(stage).Vertices;
            return corners.Length == 0
                ? default : (corners[0].Position.X, corners[2].Position.X, corners[1].Position.Y - corners[0].Position.Y);
        }

        Assert.Equal((540, 640, 20), Drawn());
        bar.Width = 0.3f;
        Assert.Equal((540, 570, 20), Drawn());
        bar.Width = float.NaN;
        Assert.Equal(default, Drawn());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.001f, 20)]
    [InlineData(0.5f, 50)]
    public void A_bar_has_round_ends_however_short_it_is(float share, float width)
    {
        var screen = new SceneObject("screen");
        screen.Add<Canvas>();
        screen.Box.Size = new(100, 20);
        var bar = screen.Add<Image>();
        bar.Sprite = new Sprite("bar", new Texture("page", 40, 20, () => []), new RectF(0, 0, 1, 1), 40, 20, new Insets(10, 10, 10, 10));
        bar.FillAmount = share;
        var places = painter.Paint(stage).Vertices.ToArray().Select(corner => corner.Position.X).DefaultIfEmpty().ToArray();
        Assert.Equal(width, places.Max() - places.Min(), 0.01);
    }
}
