using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game.Tests;

/// <summary>The real board with the game's tables, unseen, and a fight on it.</summary>
public sealed class BoardFixture : IDisposable
{
    public BoardFixture(int seed = 1)
    {
        Game = new GameStage();
        foreach (var kind in TableKind.InLoadOrder) kind.Load(TableSet.Current);
        GameGlobalVar.instance.OnInit(Game.Stage.Find("WarNode")!);
        GameGlobalVar.instance.OnInitConfig();
        PlayerManager.instance.OnInit();
        Picture.Off = true;
        AreaManager.instance.changeSceneState(0);
        GameGlobalVar.instance.SetWorldState(WorldState.War);
        Fight = Fight.Begin(new Referee(), seed);
    }

    public GameStage Game { get; }
    public Fight Fight { get; }

    /// <summary>Puts a cat on a cell and lets it fight.</summary>
    public Entity Cat(int id, int row, int column, int star = 1)
    {
        var unit = new CatEntity(cat.Get(id)!, star);
        GameCatManager.instance.AddEntity(unit);
        unit.createModelRes(MapManager.Map.GetTileLandId(row, column), CombineAreaType.Ready, ModelDir.right, isShowAni: false);
        return unit;
    }

    public Entity Monster(int id, int row, int column) => GameEnemyManager.instance.OnGenerate(MapManager.Map.GetTileLandId(row, column), id, 1)!;

    public void Obstacle(int row, int column) => MapManager.Map.UpdateTileValue(MapManager.Map.GetTileLandId(row, column), MapData.Obstacle);

    public void Start()
    {
        foreach (var unit in GameCatManager.instance.GetAllEntities()) GameCatManager.instance.OnRunFight(unit);
        EventManager.Dispatch(EventName.UIStartFight);
    }

    public void Step() => Game.Stage.Step(1.0 / Fight.Rate);

    public void Dispose() => Game.Dispose();
}
