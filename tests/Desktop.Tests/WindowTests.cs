using SDL;
using Starstack.Engine;
using Xunit;
using static SDL.SDL3;

namespace Starstack.Desktop.Tests;

/// <summary>The game's window and sound, as the system's own events and devices reach them.</summary>
public sealed class WindowTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });

    public void Dispose() => stage.Dispose();

    /// <summary>Opens a hidden window, where tests can.</summary>
    internal static GameWindow Open(bool? processorDraws = null)
    {
        SkipWithoutWindows();
        return new(visible: false, processorDraws);
    }

    /// <summary>Tests run on threads of their own, and macOS ends a program that opens a window on any but its first.</summary>
    internal static void SkipWithoutWindows() => Assert.SkipWhen(OperatingSystem.IsMacOS(), "tests can't open windows on macOS");

    /// <summary>The window isn't told of the release then.</summary>
    [Fact]
    public void A_press_ends_when_another_window_takes_the_focus()
    {
        using var window = Open();
        stage.Input.Press(default);
        stage.Step();
        Assert.True(stage.Input.Held);
        var lost = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST };
        unsafe
        {
            SDL_PushEvent(&lost);
        }
        Assert.True(window.Listen(stage));
        stage.Step();
        Assert.False(stage.Input.Held);
    }

    /// <summary>While a window is moved, Windows keeps the program inside Listen.</summary>
    [Fact]
    public void The_game_goes_on_while_the_window_is_moved()
    {
        using var window = Open();
        int frames = 0;
        window.Moving += () => frames++;
        var moving = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        moving.window.data1 = 1;
        unsafe
        {
            SDL_PushEvent(&moving);
        }
        Assert.Equal(1, frames);
    }

    /// <summary>The fan shouldn't run for an open menu, and the player shouldn't notice the difference.</summary>
    [Theory]
    [InlineData(true, true, 5)]
    [InlineData(true, false, 10)]
    [InlineData(false, true, 10)]
    public void Without_a_graphics_card_a_calm_game_draws_every_second_frame(bool processorDraws, bool calm, int pictures)
    {
        using var window = Open(processorDraws);
        var screen = SceneObject.OverFrame("screen");
        screen.Add<Canvas>();
        var light = screen.Add<Image>();
        window.Show(stage);
        while (stage.Clock.RealTime < 4) stage.Step();
        Assert.Equal(pictures, Drawn());
        var moved = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_MOTION };
        unsafe
        {
            SDL_PushEvent(&moved);
        }
        window.Listen(stage);
        Assert.Equal(10, Drawn());

        int Drawn()
        {
            int drawn = 0;
            for (int i = 1; i <= 10; i++)
            {
                light.Color = new Color(i / 11f, 0, 0);
                stage.Step();
                window.Show(stage, calm);
                // Draw returns false if Show has just drawn the same picture.
                if (!window.Draw(stage)) drawn++;
            }
            return drawn;
        }
    }

    /// <summary>The game starts alongside the window, and its music before there is a device.</summary>
    [Fact]
    public void Music_that_began_before_the_sound_device_opened_is_heard()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        var music = new SceneObject("music").Add<SoundSource>();
        (music.Clip, music.Loop) = (new SoundClip("flat", [.. Enumerable.Repeat((short)9999, SoundMixer.Rate)], 1), true);
        music.Play();
        stage.Step();
        using var sound = new SoundOutput(stage);
        var heard = new float[SoundMixer.Rate];
        stage.Sound.Mix(heard);
        Assert.NotEqual(0, heard[^1]);
    }

    /// <summary>The display it was on may be gone, or smaller.</summary>
    [Theory]
    [InlineData(1100, 90, 300, 500, 1100, 90, 300, 500)]
    [InlineData(-5000, 4000, 300, 500, 1000, 300, 300, 500)]
    [InlineData(1100, 0, 9000, 9000, 1000, 20, 1024, 780)]
    public void A_reopened_window_is_always_on_screen(int x, int y, int width, int height, int newX, int newY, int newWidth, int newHeight)
    {
        var place =
            WindowPlace.Within(new() { x = 1000, y = 0, w = 1024, h = 800 }, new() { x = x, y = y, w = width, h = height }, title: 20);
        Assert.Equal((newX, newY, newWidth, newHeight), (place.x, place.y, place.w, place.h));
    }
}
