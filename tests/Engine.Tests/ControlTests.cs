using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class ControlTests : CanvasFixture
{
    (ScrollArea Area, SceneObject Content) List(float length, bool horizontal = false, SceneObject? parent = null)
    {
        var view = Plate("view", parent, width: 400, height: 400);
        view.Add<Mask>();
        var content = Plate("content", view);
        content.Box.AnchorMin = content.Box.AnchorMax = content.Box.Pivot = new Vector2(0, 1);
        content.Box.Anchored = default;
        content.Box.Size = horizontal ? new Vector2(length, 400) : new Vector2(400, length);
        var area = view.Add<ScrollArea>();
        (area.Horizontal, area.Vertical, area.Content) = (horizontal, !horizontal, content);
        return (area, content);
    }

    [Fact]
    public void A_thrown_list_runs_on_and_comes_to_rest()
    {
        var (area, content) = List(1000 * 100);
        int told = 0, clicked = -1;
        area.Moved.Add(_ => told++);
        for (int i = 0; i < 1000; i++)
        {
            int row = i;
            var cell = Plate($"row{i}", content, width: 400, height: 100);
            cell.Box.AnchorMin = cell.Box.AnchorMax = new Vector2(0.5f, 1);
            cell.Box.Anchored = new Vector2(0, -50 - i * 100);
            cell.Add<Button>().Clicked.Add(() => clicked = row);
        }
        Run(0.1);
        Assert.Equal((0, new Vector2(0, 1)), (told, area.Position));

        var middle = Middle(area.Object);
        Drag(middle - new Vector2(0, 150), middle + new Vector2(0, 150), release: false);
        Assert.Equal(300 - 30, content.Box.Anchored.Y, 0.1f);
        Assert.Equal(9, told);
        Stage.Input.Release(middle + new Vector2(0, 150));
        Stage.Step(Frame);
        Assert.InRange(area.Velocity.Y, 1000, 2500);
        Assert.Equal(-1, clicked);

        Stage.Clock.Holds.Add(this);
        Run(5);
        Assert.Equal(default, area.Velocity);
        float rest = content.Box.Anchored.Y;
        Assert.True(rest > 600);
        told = 0;
        Run(1);
        Assert.Equal((0, rest), (told, content.Box.Anchored.Y));

        Tap(middle);
        Assert.Equal((int)((rest + 200) / 100), clicked);
        clicked = -1;
        area.Velocity = new Vector2(0, 2000);
        Tap(middle);
        Assert.Equal((-1, default), (clicked, area.Velocity));
        told = 0;
        area.Position = new Vector2(0, 0);
        Run(2 * Frame);
        Assert.Equal((1, 1000 * 100 - 400), (told, content.Box.Anchored.Y));
    }

    [Fact]
    public void A_list_pulled_beyond_its_end_resists_and_springs_back()
    {
        var (area, content) = List(1000);
        var middle = Middle(area.Object);
        Drag(middle, middle - new Vector2(0, 190), release: false);
        Assert.InRange(content.Box.Anchored.Y, -120, -50);
        Assert.True(area.Position.Y > 1);
        Stage.Input.Release(middle);
        Run(1.5);
        Assert.Equal(0, content.Box.Anchored.Y, 0.01f);
        Assert.Equal(default, area.Velocity);

        area.Velocity = new Vector2(0, 20000);
        Run(3);
        Assert.Equal(600, content.Box.Anchored.Y, 0.01f);
        Assert.Equal(default, area.Velocity);
        area.Enabled = false;
        Drag(middle, middle - new Vector2(0, 190));
        Assert.Equal(600, content.Box.Anchored.Y, 0.01f);
        area.Enabled = true;
        Stage.Input.Scroll(2);
        Run(0.1);
        Assert.Equal(600 - 240, content.Box.Anchored.Y, 0.01f);
    }

    /// <summary>Screens lock a list while they move its rows.</summary>
    [Fact]
    public void The_wheel_leaves_a_locked_list_alone()
    {
        var (area, content) = List(1000);
        var before = content.Box.Anchored;
        Stage.Input.Move(Middle(area.Object));
        area.Vertical = false;
        Stage.Input.Scroll(-2);
        Run(0.1);
        Assert.Equal(before, content.Box.Anchored);
    }

    [Fact]
    public void A_list_reports_its_first_position_once()
    {
        var list = Plate("list", width: 400, height: 400);
        Plate("content", list, width: 400, height: 2000);
        var area = list.Add<ScrollArea>();
        var told = new List<Vector2>();
        area.Moved.Add(told.Add);
        area.Position = new Vector2(0, 0.25f);
        Run(3 * Frame);
        Assert.Equal(0.25f, Assert.Single(told).Y, 0.001);
    }

    /// <summary>Screens fill a list and scroll it in one go, before it has been laid out.</summary>
    [Theory, InlineData(2, 0.25f, 1), InlineData(20, 0.25f, 0.25f)]
    public void A_list_just_filled_scrolls_to_its_place_at_once(int rows, float wanted, float found)
    {
        var (area, content) = List(100);
        content.Add<ColumnLayout>();
        content.Add<FitContent>().Height = true;
        Run(Frame);
        for (int i = 0; i < rows; i++) Plate($"row{i}", content, width: 400, height: 100);
        area.Position = new Vector2(0, wanted);
        var there = content.Box.Anchored;
        Assert.Equal(found, area.Position.Y, 0.001);
        Run(0.2);
        Assert.Equal(there, content.Box.Anchored);
    }

    [Fact]
    public void A_drag_over_nested_lists_moves_the_one_that_scrolls_that_way()
    {
        var (outer, rows) = List(2000);
        var (inner, cells) = List(2000, horizontal: true, rows);
        inner.Object.Box.AnchorMin = inner.Object.Box.AnchorMax = new Vector2(0.5f, 1);
        inner.Object.Box.Anchored = new Vector2(0, -200);
        var middle = Middle(outer.Object);
        Drag(middle, middle + new Vector2(-100, 5));
        Assert.Equal(0, rows.Box.Anchored.Y);
        Assert.True(cells.Box.Anchored.X < -50);
        float there = cells.Box.Anchored.X;
        inner.Velocity = default;
        Drag(middle, middle + new Vector2(5, 100));
        Assert.True(rows.Box.Anchored.Y > 50);
        Assert.Equal(there, cells.Box.Anchored.X);
    }

    Toggle Switch(string name, ToggleGroup? group, float x)
    {
        var toggle = Plate(name, x: x).Add<Toggle>();
        toggle.Group = group;
        toggle.Changed.Add(on => heard.Add($"{name} {(on ? "on" : "off")}"));
        return toggle;
    }

    [Fact]
    public void A_group_keeps_one_toggle_on_and_first_reports_the_one_turned_off()
    {
        var group = Screen.Add<ToggleGroup>();
        var (a, b, c) = (Switch("a", group, -300), Switch("b", group, 0), Switch("c", group, 300));
        Tap(a.Object);
        Tap(a.Object);
        Assert.Equal("a on", Heard());
        a.Changed.Add(on => heard.Add($"b reads {b.IsOn}"));
        Tap(b.Object);
        Assert.Equal("a off, b reads True, b on", Heard());
        c.Object.Active = false;
        c.IsOn = true;
        c.IsOn = true;
        Assert.Equal("b off, c on", Heard());

        // A switch that is on when it joins the group yields to the one chosen there.
        var late = Switch("late", null, 0);
        late.IsOn = true;
        late.Group = group;
        Assert.Equal(("late on, late off", c), (Heard(), group.Chosen));

        // A listener that switches back wins. The other switch was never reported as on, so it isn't reported as off.
        c.Changed.Add(on => c.IsOn = true);
        Tap(b.Object);
        Assert.Equal("c off, c on", Heard());
        Assert.Equal((false, true), (b.IsOn, c.IsOn));
    }

    [Fact]
    public void A_failing_listener_does_not_stop_the_others()
    {
        Stage.Log.Output = null;
        var group = Screen.Add<ToggleGroup>();
        var (a, b) = (Switch("a", group, -300), Switch("b", group, 0));
        a.IsOn = true;
        a.Changed.Add(_ => throw new InvalidOperationException("oops"));
        a.Changed.Add(_ => heard.Add("a's other"));
        Heard();
        Tap(b.Object);
        Assert.Equal("a off, a's other, b on", Heard());
        Assert.Equal(1, Stage.Log.Errors);
    }

    [Fact]
    public void A_slider_follows_the_finger_within_its_limits()
    {
        var slider = Plate("slider", width: 400).Add<Slider>();
        var knob = slider.Knob = Plate("knob", slider.Object, width: 40, height: 40);
        (slider.Min, slider.Max, slider.WholeNumbers) = (0, 20, true);
        slider.Changed.Add(v => heard.Add($"{v}"));
        Tap(Middle(slider.Object));
        Assert.Equal("10", Heard());
        Drag(Middle(knob), Middle(knob) + new Vector2(900, 0), frames: 1);
        Assert.Equal("20", Heard());
        Assert.Equal(Middle(slider.Object).X + 200, Middle(knob).X);
        slider.Value = float.NaN;
        Assert.Equal("0", Heard());
        slider.Value = 33;
        slider.Max = 5;
        slider.SetSilently(1);
        slider.Interactable = false;
        Tap(Middle(slider.Object));
        Assert.Equal("20, 5", Heard());
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void A_press_places_the_caret_and_typing_replaces_the_selection()
    {
        var plate = Plate("field", width: 600);
        var field = plate.Add<TextInput>();
        field.Label = new SceneObject("text", plate).Add<Label>();
        field.Label.Box.Size = new Vector2(600, 100);
        (field.Limit, field.Text) = (5, "小𠮷小猫");
        foreach (int place in (int[])[0, 2, 4])
        {
            // A little beyond the edge between two characters.
            var edge = field.Label.BoxOf(place);
            Tap(Middle(plate) + new Vector2(edge.X + edge.Width * 0.2f, 0));
            Assert.Equal(place < 2 ? place : place + 1, field.Caret);
        }
        // Only what a font has can be pasted, and few have 𠮷.
        field.Text = "小橘小猫喵";
        Stage.Input.Key("Left Ctrl", true);
        foreach (var key in (string[])["A", "X", "V"]) Stage.Input.Key(key, true);
        Stage.Input.Key("Left Ctrl", false);
        Stage.Input.Key("Left Command", true); // as it is called on a Mac
        foreach (var key in (string[])["V", "A"]) Stage.Input.Key(key, true);
        Run(Frame);
        Assert.Equal(("小橘小猫喵", "小橘小猫喵"), (Stage.Device.Clipboard, field.Text));
        Stage.Input.Type("小橘小橘小橘");
        Run(Frame);
        Assert.Equal("小橘小橘小", field.Text);
    }

    [Fact]
    public void A_text_field_takes_what_is_typed_while_it_has_the_focus()
    {
        var field = Plate("field").Add<TextInput>();
        field.Limit = 6;
        field.Changed.Add(t => heard.Add(t));
        field.Changed.Add(t => field.Text = t.Replace("x", ""));
        Stage.Input.Type("lost");
        Run(Frame);
        Tap(field.Object);
        Assert.True(field.Focused);
        Stage.Input.Type("小橘");
        Stage.Input.Type("x!");
        foreach (var key in new[] { "Left", "Backspace", "Home", "Delete" })
        {
            Stage.Input.Key(key, true);
            Stage.Input.Key(key, false);
        }
        Stage.Input.Type("阿abcdefgh");
        Run(Frame);
        Assert.Equal("小橘, 小橘x!, 小橘!, 小!, !, 阿abcd!", Heard());
        Tap(new Vector2(50, 50));
        Stage.Input.Type("more");
        Run(Frame);
        Assert.Equal(("阿abcd!", false), (field.Text, field.Focused));

        // The caret moves along when a listener deletes text before it.
        field.Text = "ac";
        field.Focus();
        field.Caret = 1;
        Stage.Input.Type("x");
        Stage.Input.Type("b");
        Run(Frame);
        Assert.Equal("abc", field.Text);

        // There is room for only half of the first character, and no font has the second.
        field.Limit = 4;
        Stage.Input.Type("𠮷");
        Stage.Input.Type("\u0378");
        Run(Frame);
        Assert.Equal("abc", field.Text);
    }

    [Fact]
    public void What_an_input_method_composes_shows_at_the_caret_before_it_is_typed()
    {
        var plate = Plate("field");
        var field = plate.Add<TextInput>();
        field.Label = new SceneObject("text", plate).Add<Label>();
        field.Text = "小猫";
        field.Focus();
        field.Caret = 1;
        Stage.Input.Compose("ju");
        foreach (var key in new[] { "Backspace", "Left", "Escape" }) Stage.Input.Key(key, true); // all for the input method
        Run(Frame);
        Assert.Equal(("小ju猫", "小猫", 1, true), (field.Label.Text, field.Text, field.Caret, field.Focused));
        Stage.Input.Compose("");
        Stage.Input.Type("橘");
        Stage.Input.Compose("mao");
        Run(Frame);
        Assert.Equal(("小橘mao猫", "小橘猫"), (field.Label.Text, field.Text));
        Tap(new Vector2(50, 50));
        Assert.Equal(("小橘mao猫", "小橘mao猫"), (field.Label.Text, field.Text));
    }

    [Fact]
    public void A_screen_pops_up_shrinks_away_and_starts_anew_at_each_showing()
    {
        Stage.Clock.Holds.Add(this);
        var panel = Plate("ShopPanel");
        var animation = panel.Add<ScreenAnimation>();
        animation.Closed.Add(() => heard.Add("closed"));
        for (int showing = 0; showing < 2; showing++)
        {
            panel.Active = true;
            Stage.Step(Frame);
            Assert.InRange(panel.LocalScale.X, 0.8f, 0.95f);
            Run(ScreenAnimation.Opening);
            Assert.Equal(1, panel.LocalScale.X);
            animation.Close();
            Stage.Step(Frame);
            Assert.Equal("", Heard());
            Run(ScreenAnimation.Closing);
            Assert.Equal("closed", Heard());
            panel.Active = false;
        }
    }

    [Fact]
    public void A_double_click_opens_a_window_without_closing_it()
    {
        var (button, cover) = (Plate("take"), Plate("cover"));
        cover.Active = false;
        cover.Add<Cover>().Clicked.Add(() => cover.Active = false);
        button.Add<Button>().Clicked.Add(() => cover.Active = true);
        Tap(button);
        Tap(button);
        Assert.True(cover.Active);
        Run(PointerInput.DoubleClick);
        Tap(cover);
        Assert.False(cover.Active);

        // A second tap elsewhere is meant for the window.
        Run(PointerInput.DoubleClick);
        Tap(button);
        Tap(Middle(cover) + new Vector2(2 * PointerInput.DragThreshold, 0));
        Assert.False(cover.Active);
    }

    [Fact]
    public void The_background_stays_evenly_dark_between_windows()
    {
        const float Dark = 0.45f;
        Screen.Get<Canvas>()!.Order = 500;
        SceneObject Window(string name, SceneObject? parent = null)
        {
            var cover = Plate(name, parent);
            cover.Add<Cover>();
            cover.Active = false;
            return cover;
        }
        var (bag, store, wait, reward) = (Window("bag"), Window("store"), Window("wait"), Window("reward"));

        // How light it is behind the bag, and how light the bag itself.
        (float Behind, float Bag) Light()
        {
            List<CanvasItem> items = [];
            foreach (var canvas in Stage.Canvases.Overlays) Stage.Canvases.List(canvas, items);
            float Through(IEnumerable<CanvasItem> covers) => covers.Aggregate(1f, (light, item) => light * (1 - (1 - Dark) * item.Alpha));
            return (Through(items), Through(items.Where(item => item.Visual.Object != bag)));
        }

        bag.Active = true;
        Run(0.2);
        Assert.Equal((Dark, 1), Light());
        store.Active = true;
        Run(0.2);
        (SceneObject, bool, int)[] steps =
            [(store, false, 1), (wait, true, 1), (wait, false, 4), (reward, true, 2), (store, true, 9),
                (reward, false, 9), (store, false, 3)];
        foreach (var (window, opens, frames) in steps)
        {
            window.Active = opens;
            for (int i = 0; i < frames; i++)
            {
                var (behind, seen) = Light();
                Assert.Equal(Dark, behind, 0.01f);
                Assert.Equal(Dark, seen, 0.1f);
                Stage.Step(Frame);
            }
        }
        Run(0.3);
        Assert.Equal((Dark, 1), Light());
        bag.Active = false;
        // The next window is made out of sight, which leaves the dark where it is. Then it opens on a lower screen, where the
        // dark must not cover it.
        IEnumerable<string> Canvases() => Stage.Canvases.Overlays.Select(canvas => canvas.Object.Name);
        var castle = Window("castle", Stage.Root);
        Assert.Equal("Veil", Canvases().Last());
        var town = SceneObject.OverFrame("town");
        town.Add<Canvas>();
        castle.SetParent(town);
        castle.Active = true;
        Assert.Equal(["town", "screen"], Canvases());
        Assert.Equal(Dark, Light().Behind, 0.01f);
        castle.Active = false;
        Run(0.3);
        Assert.Equal((1, 1), Light());
    }
}
