using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game.Tests;

/// <summary>A stage with what every screen needs: cameras, layers, timers and texts.</summary>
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

    /// <summary>Presses and releases the pointer in the middle of a node.</summary>
    public void Tap(SceneObject node) => Hold(node, 0.05);

    /// <summary>The same with a longer press, and a look at what it does.</summary>
    public void Hold(SceneObject node, double seconds, Action? meanwhile = null)
    {
        var middle = node.ToWorld(new Vector3(node.Box.Rect.Center, 0));
        Stage.Input.Press(new Vector2(middle.X, middle.Y));
        Run(seconds);
        meanwhile?.Invoke();
        Stage.Input.Release(Stage.Input.Position);
        Run(0.05);
    }

    public void Dispose() => Stage.Dispose();
}
