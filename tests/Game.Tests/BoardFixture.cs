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

    /// <summary>The coins of the level in play.</summary>
    public static int Coins => Player.levelInfo.inLevelCatMoney;

    /// <summary>The id of a tile, on the board or on the shelf below it.</summary>
    public static int Land(int row, int column) => MapManager.Map.GetTileLandId(row, column, isExt: true);

    /// <summary>Puts one of the player's cats on a tile.</summary>
    public static Entity Cat(int id, int row, int column, int star = 1) =>
        GameCatManager.instance.CreateCat(Land(row, column), id, star, isShowAni: false)!;

    public void Step() => Game.Stage.Step(Starstack.Game.Fight.Step);

    public void Dispose() => Game.Dispose();
}
