namespace Starstack.Game.Tests;

/// <summary>The real board with the game's tables, and a fight on it.</summary>
public sealed class BoardFixture : IDisposable
{
    public BoardFixture(int seed = 1, bool seen = false)
    {
        Game = new GameStage();
        Picture.Off = !seen;
        Fight = new TrialFight(seed);
    }

    public GameStage Game { get; }
    public TrialFight Fight { get; }

    public void Step() => Game.Stage.Step(Starstack.Game.Fight.Step);

    public void Dispose() => Game.Dispose();
}
