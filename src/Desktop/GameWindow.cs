using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Starstack.Engine;
using static SDL.SDL3;

namespace Starstack.Desktop;

/// <summary>
/// The native window: it shows the frame and passes on mouse and keyboard input. Without a display it
/// still draws, but shows nothing.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    const string Title = "叠星喵 Starstack Cats";

    /// <summary>Seconds without activity until the player counts as only watching.</summary>
    const double Patience = 3;

    static readonly Color Border = Color.Parse("#4b2e22"), Background = Color.Parse("#cfe8b5");

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly Painter painter = new();
    readonly Renderer renderer;
    readonly WindowPlace? place;

    /// <summary>The flag of a minimized window. Wayland says only that nobody sees it.</summary>
    readonly SDL_WindowFlags minimized;

    GCHandle self;
    TextInput? typingInto;

    /// <summary>
    /// Whether SDL missed a release of the button over another window. It then reports only the release of the next click.
    /// </summary>
    bool missesPress;

    /// <summary>Whether the stage knows that the window is minimized.</summary>
    bool paused;

    /// <summary>Whether the window's content was lost, or its size changed.</summary>
    bool exposed = true;

    /// <summary>The time of the last event or quick movement, and of the last drawn picture.</summary>
    double stirredAt, drawnAt;

    /// <param name="visible">False draws without a display.</param>
    /// <param name="processorDraws">Whether to draw as if there were no graphics card; null asks the driver.</param>
    /// <param name="place">Remembers where the window is.</param>
    /// <param name="unseen">The size of an invisible window; by default the frame's.</param>
    public GameWindow(bool visible, bool? processorDraws = null, WindowPlace? place = null, (int Width, int Height)? unseen = null)
    {
        this.place = place;
        if (!visible)
        {
            // Elsewhere this driver has no OpenGL: the window just stays hidden, and on macOS the program out of the Dock.
            if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
            SDL_SetHint(SDL_HINT_MAC_BACKGROUND_APP, "1");
        }
        // The click that brings the window to the front counts, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // XInput2 reports a press again once the window manager has passed it on: a short click, over by then, would count twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        window = Open(visible, unseen, out context);
        if (context == null && OperatingSystem.IsLinux())
        {
            // Small computers, old cards and virtual machines may lack OpenGL 3.3, but not Mesa's software driver. Where a remote desktop
            // has no OpenGL at all, not even a window opens, except through EGL.
            if (window == null) SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1");
            SDL_setenv_unsafe("LIBGL_ALWAYS_SOFTWARE", "1", 1);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            window = Open(visible, unseen, out context);
        }
        Require(window != null, "The game can't open a window");
        // Windows has an old OpenGL of its own, which SDL uses when the card has none.
        Require(context != null && Renderer.IsSupported(Find), "The game needs a graphics driver with OpenGL 3.3");
        minimized = SDL_GetCurrentVideoDriver() == "wayland" ? SDL_WindowFlags.SDL_WINDOW_OCCLUDED : SDL_WindowFlags.SDL_WINDOW_MINIMIZED;
        if (visible) SDL_ShowWindow(window);
        SDL_GL_SetSwapInterval(visible ? 1 : 0);
        renderer = new Renderer(Find, processorDraws);
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));

        static nint Find(string name) => SDL_GL_GetProcAddress(name);
    }

    /// <summary>Creates the window, still hidden, and its context. Either is null if that fails.</summary>
    SDL_Window* Open(bool visible, (int Width, int Height)? unseen, out SDL_GLContextState* context)
    {
        Require(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), "The game can't open a window");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        var size = visible ? SizeForScreen() : unseen ?? (Camera.FrameWidth, Camera.FrameHeight);
        var window = SDL_CreateWindow(Title, size.Width, size.Height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
                | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        context = null;
        if (window == null) return null;
        SDL_SetWindowMinimumSize(window, 270, 480);
        place?.Restore(window);
        context = SDL_GL_CreateContext(window);
        return window;
    }

    /// <summary>Raised for each picture while the window is moved or resized: Windows blocks <see cref="Listen"/> then.</summary>
    public event Action? Moving;

    /// <summary>Raised when a device that can play sound is plugged in.</summary>
    public event Action? SoundDeviceAdded;

    public bool Minimized => (SDL_GetWindowFlags(window) & minimized) != 0;

    /// <summary>Shows a text in a message box until it is closed; works before and after the game's window.</summary>
    public static void ShowMessage(string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, Title, text, null);

    /// <summary>Sets the window's icon: a texture that holds only this picture.</summary>
    public void SetIcon(Texture picture)
    {
        fixed (byte* pixels = picture.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                (nint)pixels, picture.Width * 4);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>Draws the stage and shows it, unless the window already shows exactly that.</summary>
    /// <param name="calm">
    /// Whether little moves, and slowly. Without a graphics card, players who only watch then get every second picture, to spare the fan.
    /// </param>
    public void Show(Stage stage, bool calm = false)
    {
        double now = stage.Clock.RealTime;
        if (!calm) stirredAt = now;
        if (renderer.ProcessorDraws && now > stirredAt + Patience && now < drawnAt + 1.5 * Clock.FrameLength) return;
        drawnAt = now;
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (!Draw(painter.Paint(stage), width, height) && !exposed) return;
        exposed = false;
        renderer.Present(width, height, Border);
        SDL_GL_SwapWindow(window);
    }

    /// <summary>Sleeps, exact to a fraction of a millisecond.</summary>
    public static void Sleep(double seconds)
    {
        if (seconds > 0) SDL_DelayNS((ulong)(seconds * 1e9));
    }

    /// <summary>Uploads the pages of home and most other screens before those are shown.</summary>
    public void ExpectScreens(Stage stage) => renderer.Expect(stage.Resources.Pages("icons", "digits", "controls"));

    /// <summary>Uploads the pages of fights before those are shown.</summary>
    public void ExpectFights(Stage stage) => renderer.Expect(stage.Resources.Pages("heroes-small", "monsters-small", "effects-small"));

    /// <summary>Draws the stage without showing it.</summary>
    public bool Draw(Stage stage) => Draw(painter.Paint(stage));

    /// <summary>Draws a frame at the resolution a window of this size needs.</summary>
    /// <returns>False if nothing changed.</returns>
    public bool Draw(DrawList list, int width = Camera.FrameWidth, int height = Camera.FrameHeight) =>
        renderer.Draw(list, Background, width, height);

    /// <summary>Writes a picture that is the same for the same scene, byte for byte.</summary>
    public void SaveAfresh(Stage stage, string file)
    {
        Draw(painter.PaintAfresh(stage));
        Png.Write(file, Read(), Camera.FrameWidth, Camera.FrameHeight);
    }

    /// <summary>The pixels of the frame that was drawn last, four bytes each, the top row first.</summary>
    public byte[] Read() => renderer.Read();

    /// <summary>Passes on all input since the last call; false once the player has closed the window.</summary>
    public bool Listen(Stage stage)
    {
        FollowFocus(stage.Input.Focus.OrNone());
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            stirredAt = stage.Clock.RealTime;
            switch ((SDL_EventType)e.type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                    return false;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    stage.Input.Move(InFrame(e.motion.x, e.motion.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == 1:
                    stage.Input.Press(InFrame(e.button.x, e.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == 1:
                    if (missesPress) stage.Input.Press(InFrame(e.button.x, e.button.y));
                    missesPress = false;
                    stage.Input.Release(InFrame(e.button.x, e.button.y));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    stage.Input.Scroll(e.wheel.y);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                    stage.Input.Key(SDL_GetKeyName(e.key.key) ?? "", e.key.down);
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                    // Only macOS and Wayland leave it to the game to show this.
                    stage.Input.Compose(Marshal.PtrToStringUTF8((nint)e.edit.text) ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    stage.Input.Type(Marshal.PtrToStringUTF8((nint)e.text.text) ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                    SoundDeviceAdded?.Invoke();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    exposed = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    // Neither a release of the button nor the end of composing will be reported now.
                    stage.Input.LetGo();
                    stage.Input.Compose("");
                    break;
            }
        }
        if (paused != Minimized) stage.Pause(paused = Minimized);
        missesPress |= !HasFocus && IsDown(SDL_GetMouseState(null, null)) && !IsDown(SDL_GetGlobalMouseState(null, null));
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint self, SDL_Event* e)
    {
        if ((SDL_EventType)e->type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 != 1) return true;
        var window = (GameWindow)GCHandle.FromIntPtr(self).Target!;
        window.exposed = true;
        window.Moving?.Invoke();
        return true;
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
        place?.Keep(window);
        SDL_GL_MakeCurrent(window, context); // another window's may be current
        renderer.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    bool HasFocus => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS) != 0;

    static bool IsDown(SDL_MouseButtonFlags buttons) => (buttons & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;

    /// <summary>From the window's points, y downwards, to the frame's pixels.</summary>
    Vector2 InFrame(float x, float y)
    {
        var fit = FitInPoints(out float height);
        return (new Vector2(x, height - y) - fit.Min) / fit.Size * Camera.Frame;
    }

    Vector2 InWindow(Vector2 pixel)
    {
        var fit = FitInPoints(out float height);
        var at = fit.Min + pixel / Camera.Frame * fit.Size;
        return at with { Y = height - at.Y };
    }

    RectF FitInPoints(out float height)
    {
        int wide, high;
        SDL_GetWindowSize(window, &wide, &high);
        height = high;
        return Renderer.Fit(wide, high);
    }

    /// <summary>Receives text only while a field has the focus, with the system's input methods below it.</summary>
    void FollowFocus(TextInput? field)
    {
        if (field == typingInto) return;
        typingInto = field;
        if (field == null)
        {
            SDL_StopTextInput(window);
            return;
        }
        Span<Vector2> corners = stackalloc Vector2[4];
        field.Box.WorldCorners(corners);
        var (from, to) = (InWindow(corners[1]), InWindow(corners[3]));
        var area = new SDL_Rect { x = (int)from.X, y = (int)from.Y, w = (int)(to.X - from.X), h = (int)(to.Y - from.Y) };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    /// <summary>The size for a new window: as high as the screen allows, in the frame's proportions.</summary>
    static (int Width, int Height) SizeForScreen()
    {
        SDL_Rect space;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &space)) return (540, 960);
        // In whole steps of the proportions, or a line of the border would show.
        int step = Math.Min(Camera.FrameHeight, space.h * 9 / 10) / 16;
        return (step * 9, step * 16);
    }

    static void Require(bool done, string complaint)
    {
        if (!done) throw new CannotStartException($"{complaint}: {SDL_GetError()}");
    }
}
