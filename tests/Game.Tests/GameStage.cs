using System.Diagnostics;
using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game.Tests;

/// <summary>A stage with what every screen needs: cameras, layers and timers.</summary>
public sealed class GameStage : IDisposable
{
    public GameStage(StageSettings? settings = null)
    {
        Stage = new Stage(settings);
        Stage.Log.Output = null;
        Stage.Log.Written += (text, _, level) =>
        {
            if (level != LogLevel.Log) Complaints.Add(text);
        };
        GameScene.Build();
        Stage.Timers += GameTimerManager.instance.OnUpdate;
        UIManager.instance.OnInit();
    }

    public Stage Stage { get; }

    /// <summary>Warnings and errors so far.</summary>
    public List<string> Complaints { get; } = [];

    public void Run(double seconds)
    {
        for (double done = 0; done < seconds - 1e-9; done += Clock.FrameLength) Stage.Step();
    }

    /// <summary>Goes on until something has happened that takes its own time, like an answer over the wire.</summary>
    public void Until(Func<bool> done)
    {
        for (var patience = Stopwatch.StartNew(); !done(); Thread.Sleep(0))
        {
            Stage.Step();
            if (patience.Elapsed.TotalSeconds > 120) throw new TimeoutException(string.Join("\n", Complaints.TakeLast(5)));
        }
    }

    /// <summary>Presses and releases the pointer in the middle of a node.</summary>
    public void Tap(SceneObject node) => Hold(node, 0.05);

    /// <summary>Presses the middle of a node for this long, and runs <paramref name="meanwhile"/> before the release.</summary>
    public void Hold(SceneObject node, double seconds, Action? meanwhile = null)
    {
        Stage.Input.Press(Middle(node));
        Run(seconds);
        meanwhile?.Invoke();
        Stage.Input.Release(Stage.Input.Position);
        Run(0.05);
    }

    /// <summary>Drags from the middle of one node to that of another.</summary>
    public void Drag(SceneObject from, SceneObject to) => Drag(Middle(from), Middle(to));

    public void Drag(Vector2 from, Vector2 to)
    {
        Stage.Input.Press(from);
        Run(0.05);
        for (int step = 1; step <= 10; step++)
        {
            Stage.Input.Move(Vector2.Lerp(from, to, step / 10f));
            Run(0.02);
        }
        Stage.Input.Release(to);
        Run(0.1);
    }

    public static Vector2 Middle(SceneObject node)
    {
        var middle = node.ToWorld(new Vector3(node.Box.Rect.Center, 0));
        return new Vector2(middle.X, middle.Y);
    }

    public void Dispose() => Stage.Dispose();
}
