using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The log inside the game: a strip shows errors in red, and opens a view that lists what was logged, by level or by a
/// search. It lists lines, since a busy log is far too long to lay out as one text.
/// </summary>
public sealed class GameLogManager : ScreenPart
{
    const int ErrorsInStrip = 3, LettersInRow = 84;

    static readonly Color Red = Color.Parse("#ff4b4b"), Yellow = Color.Parse("#ffeb04");

    readonly Queue<string> errors = new();
    string[] lines = [];
    Color colour = Color.White;

    /// <summary>Puts the log on the topmost layer, where it outlives the screens.</summary>
    public static void Show() =>
        Stage.Current.Resources.Template("prefab/UI/gameLog")?.Copy(UIManager.instance.GetLayer(UILayerConfig.UINoticeLayer)!.GetLayerGo());

    protected override void OnCreated()
    {
        Press(["logOpenBtn", "min/minOpenBtn"], OnLogOpenBtn);
        Press("min/minCloseBtn", () =>
        {
            Clear();
            SetActive("max", false);
        });
        Press("max/maxCloseBtn", () => SetActive("max", false));
        Press("max/levels/errorBtn", () => List(LogLevel.Error, Red));
        Press("max/levels/warningBtn", () => List(LogLevel.Warning, Yellow));
        Press("max/levels/logBtn", () => List(LogLevel.Log, Color.White));
        Press("max/findBtn", () => Fill(LogManager.FindLog(FindInputField("max/inputField").Text)));
        Press("max/levels/clearBtn", () =>
        {
            Clear();
            Fill("");
        });
        FindUICircularScrollView("max/lines").Init<Label>((label, i) =>
        {
            label.Text = lines[i];
            label.Color = colour;
        });
        LogManager.sysErrorCallback += OnSysErrorCallback;
    }

    protected override void OnDestroyed() => LogManager.sysErrorCallback -= OnSysErrorCallback;

    /// <summary>Adds an error to the strip, which shows the newest ones without their stacks.</summary>
    void OnSysErrorCallback(string text)
    {
        errors.Enqueue(text.Split('\n', 2)[0]);
        if (errors.Count > ErrorsInStrip) errors.Dequeue();
        SetText("min/minText", string.Join('\n', errors));
        SetActive("min", true);
    }

    void OnLogOpenBtn()
    {
        SetActive("max", true);
        List(LogLevel.Error, Red);
    }

    void List(LogLevel level, Color shade)
    {
        colour = shade;
        Fill(LogManager.GetLogType(level));
    }

    /// <summary>Lists the lines of a text, scrolled to the end, where the newest are.</summary>
    void Fill(string text)
    {
        lines = [.. text.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .SelectMany(line => line.Chunk(LettersInRow), (_, part) => new string(part))];
        var list = FindUICircularScrollView("max/lines");
        list.ShowList(lines.Length);
        list.ShowBottom();
    }

    void Clear()
    {
        LogManager.OnClearLog();
        errors.Clear();
        SetActive("min", false);
    }
}
