using System.Numerics;

namespace Starstack.Engine.Tests;

/// <summary>A game with one empty screen, used as a player would: by pointer, frame by frame.</summary>
public abstract class CanvasFixture : IDisposable
{
    protected const double Frame = Clock.FrameLength;

    /// <summary>What has happened, in a test's own words.</summary>
    protected readonly List<string> heard = [];

    protected Stage Stage { get; } = new(new StageSettings { Assets = "." });
    protected SceneObject Screen { get; }

    protected CanvasFixture()
    {
        Screen = SceneObject.OverFrame("screen");
        Screen.Add<Canvas>();
    }

    public void Dispose() => Stage.Dispose();

    /// <summary>A rectangle by its centre in its parent, with something to touch.</summary>
    protected SceneObject Plate(string name, SceneObject? parent = null, float x = 0, float y = 0, float width = 200, float height = 100)
    {
        var node = new SceneObject(name, parent ?? Screen);
        node.Box.Size = new Vector2(width, height);
        node.Box.Anchored = new Vector2(x, y);
        node.Add<Image>();
        return node;
    }

    /// <summary>All that was heard since the last call.</summary>
    protected string Heard()
    {
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    protected static Vector2 Middle(SceneObject node)
    {
        var corners = new Vector2[4];
        node.Box.WorldCorners(corners);
        return (corners[0] + corners[2]) / 2;
    }

    protected void Run(double seconds)
    {
        for (double left = seconds; left > 1e-9; left -= Frame) Stage.Step(Frame);
    }

    protected void Tap(SceneObject node) => Tap(Middle(node));

    protected void Tap(Vector2 at)
    {
        Stage.Input.Press(at);
        Stage.Input.Release(at);
        Run(2 * Frame);
    }

    /// <summary>Moves the pressed pointer in equal steps, one per frame, and lets go unless told to hold.</summary>
    protected void Drag(Vector2 from, Vector2 to, int frames = 10, bool release = true)
    {
        Stage.Input.Press(from);
        Stage.Step(Frame);
        for (int i = 1; i <= frames; i++)
        {
            Stage.Input.Move(Vector2.Lerp(from, to, i / (float)frames));
            Stage.Step(Frame);
        }
        if (!release) return;
        Stage.Input.Release(to);
        Stage.Step(Frame);
    }
}
