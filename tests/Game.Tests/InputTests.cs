using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class InputTests : IDisposable
{
    readonly GameStage game = new();
    readonly List<string> heard = [];

    PointerInput Pointer => game.Stage.Input;

    public InputTests()
    {
        var input = InputEventManager.Instance;
        input.onFinger1EnterEvent += at => heard.Add($"down {at.X}");
        input.onFingerDragEvent += at => heard.Add($"drag {at.X}");
        input.onFinger1StationaryEvent += at => heard.Add($"still {at.X}");
        input.onFinger1EndEvent += at => heard.Add($"up {at.X}");
        input.onFinger2EnterEvent += at => heard.Add($"second down {at.X}");
        input.onFinger2EndEvent += at => heard.Add($"second up {at.X}");
        input.onPinchBeginEvent += (_, _, apart) => heard.Add($"pinch {apart}");
        input.onPinchingEvent += (_, _, apart) => heard.Add($"pinching {apart}");
        input.onPinchPauseEvent += (_, _, apart) => heard.Add($"pinch rests {apart}");
        input.onPinchEndEvent += () => heard.Add("pinch ends");
        input.onMouseScrollEvent += steps => heard.Add($"wheel {steps}");
    }

    public void Dispose() => game.Dispose();

    string Step(double seconds = 0.02)
    {
        heard.Clear();
        game.Stage.Step(seconds);
        return string.Join(", ", heard);
    }

    [Fact]
    public void The_mouse_presses_drags_and_turns_its_wheel()
    {
        Pointer.Press(new Vector2(100, 0));
        Assert.Equal("down 100, drag 100", Step());
        Pointer.Move(new Vector2(102, 0));
        Assert.Equal("still 102", Step());
        Pointer.Move(new Vector2(105, 0));
        Assert.Equal("drag 105", Step());
        Pointer.Release(new Vector2(105, 0));
        Assert.Equal("up 105", Step());
        Pointer.Scroll(-2);
        Assert.Equal("wheel -2", Step());
        Assert.Equal("", Step());
    }

    [Fact]
    public void A_mouse_with_the_left_alt_key_is_two_fingers()
    {
        var input = InputEventManager.Instance;
        input.onLeftAltBeginEvent += (_, at) => heard.Add($"both down {at.X}");
        input.onLeftAltUpdateEvent += (rests, at) => heard.Add($"both held {at.X - rests.X}");
        input.onLeftAltEndEvent += (_, at) => heard.Add($"both up {at.X}");
        game.Stage.Timers += input.UpdateByLeftAlt;
        Pointer.Key("Left Alt", true);
        Pointer.Press(new Vector2(100, 0));
        Assert.Equal("both down 100, both held 100", Step());
        Pointer.Release(new Vector2(90, 0));
        Assert.Equal("both up 90", Step());
        Pointer.Key("Left Alt", false);
        Pointer.Press(new Vector2(100, 0));
        Assert.Equal("down 100, drag 100", Step());
    }

    [Fact]
    public void Signposts_in_the_world_open_their_page_and_close_the_last_one()
    {
        foreach (var page in (string[])[EventName.UIMainCity, EventName.UIHeroCardList, EventName.OpenCopyPanel])
            EventManager.AddListener(page, open => heard.Add($"{page} {open}"));
        var bar = ResManager.Instance.LoadRes("prefab/Node/mainCityBar")!;
        game.Run(0.05);
        heard.Clear();
        bar.Get<MainCityBar>()!.OnInit();
        foreach (var name in (string[])["name2", "name1"])
        {
            var at = CameraManager.Instance.GetMainCamera().WorldToScreen(bar.Find(name)!.Position);
            Pointer.Press(new Vector2(at.X, at.Y));
            Pointer.Release(Pointer.Position);
            game.Run(0.05);
        }
        Assert.Equal(["UIMainCity True", "UIMainCity False", "HeroCardList True", "HeroCardList False"],
            heard.Where(said => said.Contains("C")));
    }

    [Fact]
    public void Two_fingers_pinch_and_a_third_interrupts_that()
    {
        string With(params (float X, TouchPhase Phase)[] fingers)
        {
            Pointer.Touches = [.. fingers.Select((finger, i) => new Touch(i, new Vector2(finger.X, 0), finger.Phase))];
            return Step();
        }
        Assert.Equal("down 10", With((10, TouchPhase.Began)));
        Assert.Equal("second down 40, pinch 30", With((10, TouchPhase.Still), (40, TouchPhase.Began)));
        Assert.Equal("pinching 50", With((10, TouchPhase.Still), (60, TouchPhase.Moved)));
        Assert.Equal("pinch rests 50", With((10, TouchPhase.Still), (60, TouchPhase.Still)));
        Assert.Equal("", With((10, TouchPhase.Moved), (60, TouchPhase.Moved), (70, TouchPhase.Began)));
        Assert.Equal("second up 10, pinch ends, second up 60, pinch ends", With((10, TouchPhase.Ended), (60, TouchPhase.Ended)));
    }

    [Fact]
    public void Idling_is_reported_once_until_new_input()
    {
        EventManager.AddListener("noneinput_tolong__", _ => heard.Add("idle"));
        EventManager.AddListener("noneinput_reset__", _ => heard.Add("back"));
        Assert.Equal("", Step(1.25));
        Assert.Equal("idle", Step());
        Assert.Equal("", Step(5));
        Pointer.Scroll(1);
        Assert.Equal("wheel 1, back", Step());
    }

    [Fact]
    public void A_camera_move_cancels_the_one_before_and_completes_the_lesson_that_waits_for_it()
    {
        guide.config = new guide { datas = [new() { id = 8, con_id = 2004 }] };
        Player.executeGuideId = 8;
        EventName.completeGuide.Hear(content => heard.Add($"learnt {content}"));
        var cameras = CameraManager.Instance;
        cameras.ToWar(() => heard.Add("fight"), 0.3f);
        cameras.ToCombine(() => heard.Add("merging"), 0.3f);
        Assert.Equal(["learnt 2004"], heard);
        game.Run(0.5);
        Assert.Equal(["learnt 2004", "merging"], heard);
        Assert.Equal(CameraManager.combineY - CameraManager.warY, cameras.GetOffsetY());
        cameras.ToCity(() => heard.Add("home"), 5);
        game.Run(0.05);
        Assert.Equal((0, "home"), (cameras.GetMainCamera().Object.Position.Y, heard[^1]));
    }
}
