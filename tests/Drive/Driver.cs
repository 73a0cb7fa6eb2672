using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;
using Starstack.Desktop;
using Starstack.Engine;

namespace Starstack.Drive;

/// <summary>Plays the real game by words: every tap goes the way of a finger, every second is stepped.</summary>
sealed class Driver : IDisposable
{
    const double Frame = 1.0 / 60;

    readonly Arguments arguments;
    readonly GameWindow window;
    readonly GameOptions options;
    GameSession game;

    public Driver(Arguments arguments)
    {
        this.arguments = arguments;
        options = arguments.Options with
        {
            SaveFolder = arguments.Options.SaveFolder ?? Directory.CreateTempSubdirectory("starstack-drive").FullName,
            Start = new DateTimeOffset(2026, 12, 24, 10, 0, 0, TimeSpan.Zero),
        };
        window = new GameWindow(visible: arguments.Window);
        game = new GameSession(options);
    }

    Stage Stage => game.Stage;

    public (string Answer, bool GoOn) Do(string line)
    {
        int cut = line.IndexOf(' ');
        var command = cut < 0 ? line : line[..cut];
        var rest = cut < 0 ? "" : line[(cut + 1)..].Trim();
        var words = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            if (command == "quit") return ("ok", false);
            return ("ok " + Do(command, rest, words), true);
        }
        catch (Exception problem) when (problem is DriveException or FormatException or IndexOutOfRangeException)
        {
            return ($"error {problem.Message}", true);
        }
    }

    string Do(string command, string rest, string[] words)
    {
        switch (command)
        {
            case "show":
                Restart();
                if (!game.Show(rest)) throw new DriveException($"no template \"{rest}\"");
                Run(0.5);
                return rest;
            case "run":
                Run(Number(words[0]));
                return $"{Stage.Clock.RealTime:0.00}";
            case "wait":
                return Wait(words[0], words.Length > 1 ? Number(words[1]) : 60);
            case "tap":
                Press(Place(rest), 0.05);
                return rest;
            case "hold":
                Press(Place(words[0]), Number(words[1]));
                return words[0];
            case "drag":
                Drag(Place(words[0]), Place(words[1]));
                return "";
            case "type":
                Stage.Input.Type(rest);
                Run(0.1);
                return rest;
            case "text":
                return Find(rest).GetBelow<Label>()?.Text ?? throw new DriveException($"{rest} shows no text");
            case "tree":
                return "\n" + Tree(words.Length > 0 ? Find(words[0]) : Stage.Root, words.Length > 1 ? int.Parse(words[1]) : 99);
            case "shot":
                window.Draw(Stage);
                window.Save(rest);
                return rest;
            case "state":
                return JsonSerializer.Serialize(new { frame = Stage.Clock.Frame, errors = Stage.Log.Errors });
            case "restart":
                Restart();
                return "";
            default:
                throw new DriveException($"no command \"{command}\"");
        }
    }

    public void Dispose()
    {
        game.Dispose();
        window.Dispose();
    }

    void Restart()
    {
        game.Dispose();
        game = new GameSession(options);
    }

    void Run(double seconds)
    {
        for (double done = 0; done < seconds - 1e-9; done += Frame) Step();
    }

    void Step()
    {
        Stage.Step(Frame);
        if (!arguments.Window) return;
        window.Listen(Stage);
        window.Show(Stage);
        Thread.Sleep(TimeSpan.FromSeconds(Frame));
    }

    string Wait(string path, double seconds)
    {
        for (double waited = 0; waited < seconds; waited += Frame)
        {
            if (NodePath.Match(Stage, path) is [var node] && Covers(node, Middle(node)) == null) return $"{waited:0.00}";
            Step();
        }
        throw new DriveException($"{path} didn't come within {seconds} s");
    }

    void Press(Vector2 at, double seconds)
    {
        Stage.Input.Press(at);
        Run(Math.Max(seconds, 2 * Frame));
        Stage.Input.Release(at);
        Run(0.1);
    }

    void Drag(Vector2 from, Vector2 to)
    {
        const int steps = 20;
        Stage.Input.Press(from);
        Step();
        for (int i = 1; i <= steps; i++)
        {
            Stage.Input.Move(Vector2.Lerp(from, to, i / (float)steps));
            Step();
        }
        Run(0.1);
        Stage.Input.Release(to);
        Run(0.1);
    }

    /// <summary>A point "x,y" counted from the upper left, or the middle of a node that nothing covers.</summary>
    Vector2 Place(string place)
    {
        var numbers = place.Split(',');
        if (numbers.Length == 2 && float.TryParse(numbers[0], out float x) && float.TryParse(numbers[1], out float y))
            return new Vector2(x, Camera.Frame.Y - y);
        var node = Find(place);
        var at = Middle(node);
        if (Covers(node, at) is { } cover) throw new DriveException($"{place} is covered by {cover.Path}");
        return at;
    }

    SceneObject Find(string path) => NodePath.Match(Stage, path) switch
    {
        [] => throw new DriveException($"no shown node \"{path}\""),
        [var node] => node,
        var several => throw new DriveException($"{several.Count} nodes match \"{path}\": {string.Join(", ", several.Take(4).Select(n => n.Path))}"),
    };

    Vector2 Middle(SceneObject node)
    {
        var local = node.HasBox ? node.Box.Rect.Center : Vector2.Zero;
        var world = node.ToWorld(new Vector3(local, 0));
        bool overlay = node.GetAbove<Canvas>() is { } canvas && (canvas.Overlay || canvas.Object.Parent?.GetAbove<Canvas>()?.Overlay == true);
        var at = overlay || Stage.MainCamera is not { } camera ? world : camera.WorldToScreen(world);
        return new Vector2(at.X, at.Y);
    }

    /// <summary>What would catch a press in place of the node; nothing when the node would.</summary>
    SceneObject? Covers(SceneObject node, Vector2 at) =>
        Stage.Input.HitsAt(at) is [var top, ..] && !IsAbove(top, node) && !IsAbove(node, top) ? top : null;

    static bool IsAbove(SceneObject? above, SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            if (node == above) return true;
        return false;
    }

    static string Tree(SceneObject top, int depth)
    {
        var text = new StringBuilder();
        Write(top, 0);
        return text.ToString();

        void Write(SceneObject node, int level)
        {
            if (!node.Shown || level > depth) return;
            text.Append(' ', level * 2).Append(node.Name);
            if (node.HasBox) text.Append($" {node.Position.X:0},{Camera.Frame.Y - node.Position.Y:0} {node.Box.Width:0}x{node.Box.Height:0}");
            if (node.Get<Label>() is { Text.Length: > 0 } label) text.Append($" \"{label.Text}\"");
            text.Append('\n');
            foreach (var child in node.Children) Write(child, level + 1);
        }
    }

    static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);
}

sealed class DriveException(string message) : Exception(message);
