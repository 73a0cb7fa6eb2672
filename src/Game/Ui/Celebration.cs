using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A background for good news: rays turn slowly and confetti falls, for as long as it shows.</summary>
public sealed class Celebration : Component
{
    const float DegreesPerSecond = 9, Margin = 60;

    static readonly string[] Colours = ["blue", "green", "pink", "purple", "white", "yellow"];

    /// <summary>A piece of paper: where it started, how it falls, sways and turns.</summary>
    readonly record struct Piece(SceneObject Node, Vector2 Start, float Speed, float Sway, float Turn);

    public SceneObject? rays;
    public int pieces = 26;

    readonly List<Piece> confetti = [];
    double time;

    protected override void OnCreated()
    {
        // Its own dice: the game's must not depend on what is shown.
        var random = new RandomSource(pieces);
        for (int i = 0; i < pieces; i++)
        {
            var node = new SceneObject("confetti", Object);
            var image = node.Add<Image>();
            image.CatchesHits = false;
            image.Sprite = Object.Stage.Resources.Sprite($"controls/confetti-{Colours[i % Colours.Length]}");
            image.TakeNativeSize();
            confetti.Add(new Piece(node, new Vector2(random.Range(0f, 1f), random.Range(0f, 1f)),
                random.Range(130f, 260f), random.Range(12f, 46f), random.Range(-150f, 150f)));
        }
    }

    protected override void OnShown()
    {
        time = 0;
        Place();
    }

    protected override void OnFrame()
    {
        time += Object.Stage.Clock.RealDelta;
        Place();
    }

    void Place()
    {
        if (rays != null) rays.LocalAngle = (float)time * -DegreesPerSecond;
        var field = Box.Size + new Vector2(2 * Margin);
        foreach (var (node, start, speed, sway, turn) in confetti)
        {
            float fallen = (start.Y * field.Y + speed * (float)time) % field.Y;
            float x = start.X * field.X + sway * MathF.Sin((float)time * 2 + start.X * 40);
            node.Box.Anchored = new Vector2(x, -fallen) + new Vector2(-field.X, field.Y) / 2;
            node.LocalAngle = start.X * 360 + turn * (float)time;
        }
    }
}
