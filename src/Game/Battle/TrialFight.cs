using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A fight without a level, for show rooms, measurements and tests. Cells are those of the board; the enemy's side is row 0.
/// </summary>
public sealed class TrialFight
{
    public TrialFight(int? seed = null)
    {
        foreach (var kind in TableKind.InLoadOrder)
            if (TableSet.Current.Find(kind.Type) == null) kind.Load(TableSet.Current);
        State.OnInit(Stage.Current.Find("WarNode")!);
        State.OnInitConfig();
        Clear();
        State.SetCurrentWarType(WarType.PVE);
        State.SetWorldState(WorldState.War);
        PlayerManager.instance.OnInit();
        AreaManager.instance.ChangeSceneBg("board-meadow");
        AreaManager.instance.changeSceneState(0);
        CameraManager.Instance.ToWar(null, 0);
        Fight = Fight.Begin(new Referee(), seed);
    }

    /// <summary>Clears the board of what an earlier fight has left.</summary>
    static void Clear()
    {
        GameEnemyManager.instance.OnClearEntity();
        GameCatManager.instance.Dispose();
        GameEquipManager.instance.Dispose();
        GameEntityManager.instance.OnClearEntity();
        MapManager.Map.OnReset();
        AreaManager.instance.ClearObstacles();
        AreaManager.instance.OnResetWarReadyArea();
    }

    public Fight Fight { get; }

    public Entity Cat(int id, int row, int column, int star = 1) =>
        GameCatManager.instance.Place(cat.Get(id)!, star, Land(row, column), isShowAni: false);

    public Entity Monster(int id, int row, int column, int star = 1) => GameEnemyManager.instance.OnGenerate(Land(row, column), id, star)!;

    public void Obstacle(int id, int row, int column) => AreaManager.instance.AddObstacle(id, new Cell(row, column));

    /// <summary>Sends both sides at each other.</summary>
    public void Start() => Fight.Current.SetOut();

    /// <summary>Hands the board to the player, as between rounds, with a line-up of five cats and coins to call them.</summary>
    public void Arrange(int coins = 1000)
    {
        Levels.finishLevelId = LevelLogic.FirstLevel;
        Levels.catList.Clear();
        Levels.catList.AddRange(cat.All.Where(row => row.IsOwnable).Take(5).Select(row => row.id));
        PlayerManager.instance.OnReset();
        Player.UpdateCatMoney(coins);
        State.SetWorldState(WorldState.Combine);
        CameraManager.Instance.ToCombine(null, 0);
    }

    /// <summary>Fills the board: 28 cats against 28 monsters.</summary>
    public static void Crowd(TrialFight fight)
    {
        var cats = cat.All.Where(row => row.IsOwnable).ToArray();
        var monsters = monster.All.Where(row => row.type == monster.Normal).DistinctBy(row => row.model).ToArray();
        for (int i = 0; i < 28; i++)
        {
            fight.Cat(cats[i % cats.Length].id, 9 + i / 7, i % 7, 1 + i % 7);
            fight.Monster(monsters[i % monsters.Length].id, i / 7, i % 7);
        }
    }

    static int Land(int row, int column) => MapManager.Map.GetTileLandId(row, column);
}
