using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class PointerTests : CanvasFixture
{
    /// <summary>Notes all events that it gets.</summary>
    sealed class Ear : Component, IPressed, IReleased, IClicked, IPointerLeft, IDropped
    {
        public List<string> Book = [];
        public void OnPressed(PointerPress press) => Book.Add($"{Object.Name} pressed");
        public void OnReleased(PointerPress press) => Book.Add($"{Object.Name} released");
        public void OnClicked(PointerPress press) => Book.Add($"{Object.Name} clicked");
        public void OnPointerLeft(PointerPress press) => Book.Add($"{Object.Name} left");
        public void OnDropped(PointerPress press) =>
            Book.Add($"{press.Dragged?.Name} dropped on {Object.Name}, {press.Under?.Name} under it");
    }

    sealed class Handle : Component, IDragStarted, IDragged, IDragEnded
    {
        public List<string> Book = [];
        public SceneObject? CarryTo;

        public void OnDragStarted(PointerPress press)
        {
            Book.Add($"{Object.Name} drag");
            Object.Get<Image>()!.CatchesHits = false;
            if (CarryTo != null) Object.SetParent(CarryTo);
        }

        public void OnDragged(PointerPress press) => Object.Position = new Vector3(press.Position, 0);
        public void OnDragEnded(PointerPress press) => Book.Add($"{Object.Name} drag ended");
    }

    SceneObject Listen(SceneObject node)
    {
        node.Add<Ear>().Book = heard;
        return node;
    }

    [Fact]
    public void A_tap_shorter_than_a_frame_counts_and_each_frame_sees_one_change_of_the_button()
    {
        int clicks = 0;
        var button = Plate("button").Add<Button>();
        button.Clicked.Add(() => clicks++);
        var states = new List<string>();
        for (int i = 0; i < 2; i++)
        {
            Stage.Input.Press(Middle(button.Object));
            Stage.Input.Release(Middle(button.Object));
        }
        for (int i = 0; i < 5; i++)
        {
            Stage.Step(Frame);
            states.Add($"{(Stage.Input.Down ? "d" : "")}{(Stage.Input.Held ? "h" : "")}{(Stage.Input.Up ? "u" : "")}");
        }
        Assert.Equal(2, clicks);
        Assert.Equal(["dh", "u", "dh", "u", ""], states);
    }

    [Fact]
    public void Each_event_goes_to_the_nearest_node_upwards_that_handles_it()
    {
        var outer = Listen(Plate("outer", width: 600, height: 600));
        var inner = Listen(Plate("inner", outer));
        var label = Plate("label", inner, width: 50, height: 50);

        Tap(label);
        Assert.Equal("inner pressed, inner released, inner clicked", Heard());

        Drag(Middle(label), Middle(outer) + new Vector2(0, 200));
        Assert.Equal("inner pressed, inner left, inner released", Heard());

        Stage.Input.Move(new Vector2(5, 5));
        Stage.Step(Frame);
        Assert.Equal("outer left", Heard());
    }

    [Fact]
    public void A_node_hidden_during_a_press_gets_no_more_events()
    {
        var node = Listen(Plate("node"));
        Stage.Input.Press(Middle(node));
        Stage.Step(Frame);
        node.Active = false;
        node.Active = true;
        Stage.Input.Release(Middle(node));
        Run(2 * Frame);
        Assert.Equal("node pressed", Heard());
    }

    [Fact]
    public void Minimising_the_window_ends_a_press_without_a_click()
    {
        var node = Listen(Plate("node"));
        Stage.Input.Press(Middle(node));
        Stage.Step(Frame);
        Stage.Pause(true);
        Stage.Pause(false);
        Stage.Step(Frame);
        Assert.Equal("node pressed, node released", Heard());
        Tap(node);
        Assert.Equal("node pressed, node released, node clicked", Heard());
    }

    [Fact]
    public void A_carried_node_is_dropped_before_its_drag_ends_and_may_change_its_parent()
    {
        var layer = new SceneObject("layer", Screen);
        var slot = Listen(Plate("slot", x: 300));
        var card = Listen(Plate("card", x: -300));
        var handle = card.Add<Handle>();
        (handle.Book, handle.CarryTo) = (heard, layer);

        Drag(Middle(card), Middle(slot) + new Vector2(10, 0));
        Assert.Equal("card pressed, card drag, card left, card released, card dropped on slot, slot under it, card drag ended", Heard());
        Assert.Equal(Middle(slot) + new Vector2(10, 0), Middle(card));
        Assert.Same(layer, card.Parent);
    }

    sealed class Card : Draggable
    {
        public static SceneObject Over = null!;
        public string Ended = "";
        protected override SceneObject Layer => Over;
        protected override void PutDown(bool taken) => Ended = taken ? "taken" : "home";
    }

    sealed class Slot : Component, IDropped
    {
        public void OnDropped(PointerPress press)
        {
            if (press.Dragged?.Get<Card>()?.Carried is not { } card) return;
            card.SetParent(Object);
            card.LocalPosition = default;
        }
    }

    [Fact]
    public void A_dragged_node_returns_if_nothing_accepts_it()
    {
        var (from, to) = (Plate("from", x: -300), Plate("to", x: 300));
        to.Add<Slot>();
        Card.Over = new SceneObject("over", Screen);
        var card = Plate("card", from, width: 80, height: 80).Add<Card>();
        Drag(Middle(from), new Vector2(540, 300), release: false);
        Assert.Equal((Card.Over, new Vector2(540, 300)), (card.Object.Parent, Middle(card.Object)));
        Stage.Input.Release(new Vector2(540, 300));
        Stage.Step(Frame);
        Assert.Equal(("home", from, Middle(from)), (card.Ended, card.Object.Parent, Middle(card.Object)));
        Drag(Middle(from), Middle(to) + new Vector2(30, 0));
        Assert.Equal(("taken", to, Middle(to)), (card.Ended, card.Object.Parent, Middle(card.Object)));
        Assert.Same(card.Object, Stage.Input.HitsAt(Middle(to))[0]);
    }

    /// <summary>A screen may close under the finger, and its cells may be reused a moment later.</summary>
    [Fact]
    public void A_node_hidden_during_a_drag_stops_following_the_finger()
    {
        var from = Plate("from", x: -300);
        Card.Over = new SceneObject("over", Screen);
        var card = Plate("card", from, width: 80, height: 80).Add<Card>();
        Drag(Middle(from), new Vector2(540, 300), release: false);
        card.Object.Active = false;
        Assert.Equal(("home", from), (card.Ended, card.Object.Parent));
        Stage.Input.Release(default);
        Stage.Step(Frame);

        var cell = Plate("cell");
        cell.Add<Handle>().Book = heard;
        Drag(Middle(cell), new Vector2(540, 300), release: false);
        cell.Active = false;
        cell.Active = true;
        Stage.Input.Move(new Vector2(540, 600));
        Stage.Input.Release(new Vector2(540, 600));
        Run(2 * Frame);
        Assert.Equal(("cell drag", new Vector2(540, 300)), (Heard(), Middle(cell)));
    }

    [Fact]
    public void Dragging_a_list_by_a_button_does_not_click_it()
    {
        var list = Plate("list", width: 400, height: 400);
        var content = Plate("content", list, width: 400, height: 2000);
        var area = list.Add<ScrollArea>();
        area.Content = content;
        var cell = Listen(Plate("cell", content));

        Drag(Middle(cell), Middle(cell) + new Vector2(0, 9));
        Assert.Equal("cell pressed, cell released, cell clicked", Heard());
        Drag(Middle(cell), Middle(cell) + new Vector2(0, 60));
        Assert.StartsWith("cell pressed, cell released, list dropped on cell", Heard());
    }

    [Fact]
    public void A_press_hits_the_topmost_node()
    {
        var low = Plate("low", width: 500, height: 500);
        var high = Plate("high", width: 300, height: 300);
        var nested = Plate("nested", low, width: 100, height: 100);
        nested.Add<Canvas>();
        var upper = new SceneObject("upper") { LocalPosition = new Vector3(540, 960, 0) };
        upper.Add<Canvas>().Order = 5;
        var notice = Plate("notice", upper, width: 20, height: 20);
        var under = new SceneObject("under") { LocalPosition = new Vector3(540, 960, 0) };
        under.Add<Canvas>().Order = -5;
        Plate("background", under, width: 1080, height: 1920);

        string Hits(float x) => string.Join(' ', Stage.Input.HitsAt(new Vector2(540 + x, 960)).Select(o => o.Name));
        Assert.Equal("notice nested high low background", Hits(0));
        Assert.Equal("nested high low background", Hits(40));
        Assert.Equal("high low background", Hits(140));
        Assert.Equal("background", Hits(300));

        var group = high.Add<Group>();
        group.Alpha = 0;
        Assert.Equal("high low background", Hits(140));
        group.BlocksHits = false;
        Assert.Equal("low background", Hits(140));
        low.Get<Image>()!.CatchesHits = false;
        notice.Get<Image>()!.Enabled = false;
        Assert.Equal("nested background", Hits(0));
        low.Box.Size = new Vector2(60, 60);
        var mask = low.Add<Mask>();
        Assert.Equal("background", Hits(40));
        Assert.Equal("nested", Stage.Input.HitsAt(new Vector2(565, 985))[0].Name);
        mask.Round = true;
        Assert.Equal("background", Stage.Input.HitsAt(new Vector2(565, 985))[0].Name);
        nested.LocalScale = Vector3.Zero;
        Assert.Equal("background", Hits(0));
    }

    /// <summary>A window that isn't shaped like the frame has borders. A press there isn't meant for a node that a border hides.</summary>
    [Fact]
    public void A_press_outside_the_frame_hits_only_what_fills_it()
    {
        var cover = Listen(Plate("cover", width: 1080, height: 1920));
        var hidden = Listen(Plate("half hidden", x: 540, width: 400));
        foreach (var at in (Vector2[])[new(1180, 960), new(540, -5000)])
        {
            Tap(at);
            Assert.Equal("cover pressed, cover released, cover clicked", Heard());
        }
        cover.Active = false;
        Tap(new Vector2(1180, 960));
        Assert.Equal("", Heard());
        Drag(new Vector2(1000, 960), new Vector2(1180, 960));
        Assert.Equal("half hidden pressed, half hidden left, half hidden released", Heard());
    }

    [Fact]
    public void Buttons_on_a_canvas_in_the_world_take_taps_through_the_camera()
    {
        var eye = new SceneObject("MainCamera") { Position = new Vector3(3, 0, -10) }.Add<Camera>();
        var house = new SceneObject("house", new SceneObject("town")) { Position = new Vector3(4, 1, 0) };
        house.Add<Canvas>();
        int clicks = 0;
        Plate("open", house, width: 1, height: 1).Add<Button>().Clicked.Add(() => clicks++);

        Tap(new Vector2(640, 1060));
        Assert.Equal(1, clicks);
        Tap(new Vector2(540, 960));
        Assert.Equal(1, clicks);
        Plate("cover", width: 1080, height: 1920);
        Tap(new Vector2(640, 1060));
        Assert.Equal(1, clicks);
        Assert.NotNull(eye);
    }

    [Fact]
    public void Controls_that_are_off_swallow_taps()
    {
        int clicks = 0, below = 0;
        Plate("below", width: 500, height: 500).Add<Button>().Clicked.Add(() => below++);
        var holder = new SceneObject("holder", Screen);
        var group = holder.Add<Group>();
        var button = Plate("button", holder).Add<Button>();
        void Count() => clicks++;
        button.Clicked.Add(Count);
        button.Clicked.Add(Count);

        Tap(button.Object);
        Assert.Equal((1, 0), (clicks, below));
        button.Interactable = false;
        Tap(button.Object);
        button.Interactable = true;
        group.Interactable = false;
        Tap(button.Object);
        Assert.Equal((1, 0), (clicks, below));
        Assert.True(Stage.Input.Click(button.Object));
        group.Interactable = true;
        Assert.True(Stage.Input.Click(button.Object));
        Assert.Equal((2, 0), (clicks, below));
    }
}
