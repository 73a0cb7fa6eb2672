using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>How the game is started; the program and the driver both fill it.</summary>
public sealed record GameOptions
{
    public string? SaveFolder { get; init; }
    public int Seed { get; init; } = Environment.TickCount;
    public bool Developer { get; init; }

    /// <summary>"zh", "tw" or "en"; the player's own choice when not given.</summary>
    public string? Language { get; init; }

    /// <summary>Another server than the one inside the program.</summary>
    public string? ServerUrl { get; init; }

    public DateTimeOffset Start { get; init; } = DateTimeOffset.Now;
    public Device Device { get; init; } = new();
}

/// <summary>One running game with its surroundings.</summary>
public sealed class GameSession : IDisposable
{
    public GameSession(GameOptions options)
    {
        Stage = new Stage(new StageSettings
        {
            SaveFolder = options.SaveFolder, Seed = options.Seed, Start = options.Start, Device = options.Device,
        });
        GameScene.Build();
    }

    public Stage Stage { get; }

    /// <summary>Shows one template on an otherwise empty stage; false when there is none of that name.</summary>
    public bool Show(string template)
    {
        if (Stage.Resources.Template(template) is not { } found) return false;
        var screen = new SceneObject("ShowRoom") { Layer = ObjectLayers.UI, LocalPosition = new(Camera.Frame / 2, 0) };
        screen.Box.Size = Camera.Frame;
        screen.Add<Canvas>().Overlay = true;
        found.Copy(screen);
        return true;
    }

    public void Dispose() => Stage.Dispose();
}
