using System.Numerics;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Starstack.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });

    public void Dispose() => stage.Dispose();

    sealed class Diary : Component
    {
        public static readonly List<string> Lines = [];
        public string Word = "";
        public SceneObject? Friend;

        protected override void OnCreated() => Lines.Add($"{Word} created");
        protected override void OnShown() => Lines.Add($"{Word} shown");
        protected override void OnStarted() => Lines.Add($"{Word} started");
        protected override void OnFrame() => Lines.Add($"{Word} frame");
        protected override void OnHidden() => Lines.Add($"{Word} hidden");
        protected override void OnDestroyed() => Lines.Add($"{Word} destroyed");
    }

    static string Read()
    {
        var all = string.Join(", ", Diary.Lines);
        Diary.Lines.Clear();
        return all;
    }

    [Fact]
    public void Components_get_their_calls_in_order()
    {
        var parent = new SceneObject("parent");
        var diary = new SceneObject("child", parent).Add<Diary>();
        diary.Word = "a";
        Diary.Lines.Clear();

        stage.Step(0.1);
        Assert.Equal("a started, a frame", Read());
        parent.Active = false;
        stage.Step(0.1);
        Assert.Equal("a hidden", Read());
        parent.Active = true;
        diary.Object.SetParent(null);
        stage.Step(0.1);
        Assert.Equal("a shown, a frame", Read());
        diary.Object.Destroy();
        Assert.True(diary.Alive());
        stage.Step(0.1);
        Assert.Equal("a frame, a hidden, a destroyed", Read());
        Assert.False(diary.Alive());
    }

    [Fact]
    public void A_component_shown_again_runs_after_the_others()
    {
        var nodes = new List<SceneObject>();
        foreach (var word in (string[])["a", "b", "c"])
        {
            nodes.Add(new SceneObject(word));
            nodes[^1].Add<Diary>().Word = word;
        }
        stage.Step();
        nodes[0].Active = false;
        nodes[1].Get<Diary>()!.Enabled = false;
        stage.Step();
        nodes[1].Get<Diary>()!.Enabled = true;
        nodes[0].Active = true;
        Diary.Lines.Clear();
        stage.Step();
        Assert.Equal("c frame, b frame, a frame", Read());
    }

    sealed class Waker : Component
    {
        public SceneObject? Sleeper;
        protected override void OnFrame() => Sleeper!.Active = true;
    }

    [Fact]
    public void A_node_shown_during_a_frame_starts_in_the_next()
    {
        var sleeper = new SceneObject("sleeper") { Active = false };
        new SceneObject("waker").Add<Waker>().Sleeper = sleeper;
        sleeper.Add<Diary>();
        Diary.Lines.Clear();
        stage.Step();
        Assert.Equal(" shown", Read());
        stage.Step();
        Assert.Equal(" started,  frame", Read());
    }

    sealed class ToFront : Component
    {
        public static int Shown;

        protected override void OnShown()
        {
            Shown++;
            Object.SetLast();
        }
    }

    [Fact]
    public void All_children_are_shown_even_if_they_change_their_order()
    {
        var parent = new SceneObject("parent") { Active = false };
        for (int i = 0; i < 5; i++) new SceneObject("child", parent).Add<ToFront>();
        ToFront.Shown = 0;
        parent.Active = true;
        Assert.Equal(5, ToFront.Shown);
    }

    [Fact]
    public void A_destroyed_node_can_neither_be_a_parent_nor_get_one()
    {
        SceneObject gone = new("gone"), other = new("other"), orphan = new("orphan", other);
        gone.DestroyNow();
        orphan.SetParent(gone);
        Assert.Same(stage.Root, orphan.Parent);
        gone.SetParent(other);
        Assert.Empty(other.Children);
    }

    sealed class Leaver : Component
    {
        public static int Gone;

        protected override void OnHidden() => Remove();

        protected override void OnDestroyed()
        {
            Gone++;
            Object.Parent?.DestroyNow();
        }
    }

    [Fact]
    public void Destroying_nodes_in_a_chain_destroys_each_once()
    {
        var parent = new SceneObject("parent", new SceneObject("holder"));
        for (int i = 0; i < 6; i++) (i % 2 == 0 ? new SceneObject("child", parent) : parent.Children[^1]).Add<Leaver>();
        Leaver.Gone = 0;
        parent.Destroy();
        stage.Step(0.1);
        Assert.Equal((6, true, 0), (Leaver.Gone, parent.Destroyed, stage.Log.Errors));
    }

    [Fact]
    public void World_placement_survives_a_mirrored_parent()
    {
        var mirror = new SceneObject("mirror") { LocalEuler = new(0, 180, 0), LocalPosition = new(5, 0, 0) };
        var arm = new SceneObject("arm") { LocalAngle = 30, LocalPosition = new(1, 2, 0) };
        var tip = arm.ToWorld(Vector3.UnitX);
        arm.SetParent(mirror, keepWorld: true);
        Assert.Equal(0, Vector3.Distance(tip, arm.ToWorld(Vector3.UnitX)), 1e-4);
    }

    [Fact]
    public void A_copy_is_created_with_its_values_and_refers_to_its_own_nodes_even_when_hidden()
    {
        var original = new SceneObject("cell") { Active = false };
        var inner = new SceneObject("inner", original);
        var diary = original.Add<Diary>();
        (diary.Word, diary.Friend) = ("b", inner);
        Diary.Lines.Clear();

        var copy = original.Copy();

        Assert.Equal("b created", Read());
        Assert.Same(copy.Find("inner"), copy.Get<Diary>()!.Friend);
        copy.Active = true;
        Assert.Equal("b shown", Read());
    }

    [Fact]
    public void Copies_of_a_shining_picture_shine_independently()
    {
        var first = new SceneObject("cell").Add<Image>();
        var light = new SweepEffect();
        light.Pass(0, 0.2f, speed: 1);
        first.Effect = light;
        var second = first.Object.Copy().Get<Image>()!;
        Assert.Equal(first.Effect.On(first), second.Effect!.On(second));
        light.Pass(1, 0.2f, speed: 1);
        Assert.NotEqual(light.On(first), second.Effect.On(second));
    }

    [Fact]
    public void Paths_find_hidden_nodes_and_heed_spaces()
    {
        var top = new SceneObject("top");
        var odd = new SceneObject("skill (1) ", new SceneObject("a", top) { Active = false });
        Assert.Same(odd, top.Find("a/skill (1) "));
        Assert.Null(top.Find("a/skill (1)"));
        Assert.Same(odd, stage.Find("top/a/skill (1) "));
    }

    [Fact]
    public void Rectangles_follow_their_anchors_at_once()
    {
        var screen = SceneObject.OverFrame("screen");
        var panel = new SceneObject("panel", screen);
        panel.Box.Fill(30);
        var corner = new SceneObject("corner", panel);
        corner.Box.AnchorMin = corner.Box.AnchorMax = Vector2.One;
        corner.Box.Size = new Vector2(100, 50);

        Assert.Equal(new Vector2(1020, 1860), panel.Box.Size);
        Assert.Equal(new Vector3(1050, 1890, 0), corner.Position);
        screen.Box.Width = 2080;
        Assert.Equal(new Vector3(1550, 1890, 0), corner.Position);
        corner.Position = new Vector3(540, 960, 0);
        Assert.Equal(new Vector3(540, 960, 0), corner.Position);
        corner.SetParent(null, keepWorld: true);
        Assert.Equal(new Vector3(540, 960, 0), corner.Position);
    }

    [Fact]
    public void An_error_in_one_component_does_not_stop_the_others()
    {
        stage.Log.Output = null;
        new SceneObject("bad").Add<Thrower>();
        var good = new SceneObject("good").Add<Diary>();
        Diary.Lines.Clear();
        stage.Step(0.1);
        Assert.Equal(" started,  frame", Read());
        Assert.Equal(1, stage.Log.Errors);
        good.Remove();
    }

    sealed class Thrower : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("oops");
    }

    [Fact]
    public void Log_listeners_run_on_the_thread_that_steps_the_game()
    {
        stage.Log.Output = null;
        List<Thread> heard = [];
        stage.Log.WrittenOnMain += (_, _, _) => heard.Add(Thread.CurrentThread);
        InOther(() => stage.Step());
        stage.Log.Info("from a thread that does other work by now");
        Assert.Empty(heard);
        var main = InOther(() => stage.Step());
        Assert.Equal([main], heard);

        static Thread InOther(Action work)
        {
            var thread = new Thread(() => work());
            thread.Start();
            thread.Join();
            return thread;
        }
    }

    [Fact]
    public void A_killed_game_saves_nothing_and_runs_no_quit_handlers()
    {
        var folder = Directory.CreateTempSubdirectory("starstack-").FullName;
        string? Kept() => new Preferences(folder).GetText("key");
        Stage Open() => new(new StageSettings { Assets = ".", SaveFolder = folder });

        var ended = Open();
        ended.Quitting += () => ended.Preferences.Set("key", "said goodbye");
        ended.Dispose();
        Assert.Equal("said goodbye", Kept());

        var killed = Open();
        killed.Quitting += () => killed.Preferences.Set("key", "no");
        new SceneObject("saver").Add<Saver>();
        killed.Kill();
        Assert.Equal("said goodbye", Kept());
        Assert.Throws<InvalidOperationException>(() => Stage.Current);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Quit_handlers_run_in_reverse_order_even_if_one_fails()
    {
        var stage = new Stage(new StageSettings { Assets = "." });
        stage.Log.Output = null;
        var left = "";
        stage.Quitting += () => left += "1";
        stage.Quitting += () => throw new InvalidOperationException();
        stage.Quitting += () => left += "3";
        stage.Dispose();
        Assert.Equal("31", left);
    }

    sealed class Saver : Component
    {
        protected override void OnDestroyed()
        {
            Object.Stage.Preferences.Set("key", "no");
            Object.Stage.Preferences.Save();
        }
    }
}
