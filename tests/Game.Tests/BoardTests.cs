using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The board itself: its tiles, who has reserved them, and where there is room.</summary>
public sealed class BoardTests : IDisposable
{
    readonly BoardFixture board = new();

    static MapData Map => MapManager.Map;
    static AreaManager Areas => AreaManager.instance;

    public void Dispose() => board.Dispose();

    [Fact]
    public void Tiles_are_found_by_cell_and_by_position()
    {
        Assert.Equal((new Cell(9, 0), new Cell(13, 0)),
            (Map.GetMapTile(Areas.GetReadyAreaLandIds()[0]), Map.GetMapTile(Areas.GetCombinePosList()[0])));
        Assert.Equal((-1, -1), (Map.GetTileLandId(13, 0), Land(15, 0)));
        foreach (int land in (int[])[Land(0, 0), Land(8, 6), Land(12, 3), .. Areas.GetCombinePosList()])
            Assert.Equal(land, GameHelp.GetFindLandId(Areas.GetLandWorldPosition(land)));
        Assert.Equal(-1, GameHelp.GetFindLandId(new(5, 0, 0)));
        // In a match, the other side's places are numbered from right to left, and from its front row to its back row.
        Assert.Equal([new Cell(5, 6), new Cell(2, 0), MapData.Nowhere],
            new[] { 0, 27, 28 }.Select(place => Map.GetMapTile(Areas.GetEnemyLandId(place))));
    }

    [Fact]
    public void A_reserved_tile_is_open_to_its_owner_alone()
    {
        int land = Land(4, 4);
        Assert.Equal([true, false, false], new[] { Map.LockMapTile(land, 5), Map.LockMapTile(land, 5), Map.LockMapTile(land, 6) });
        Assert.Equal([true, false], new[] { 5, 6 }.Select(unit => Map.IsReachable(new(4, 4), unit)));
        Assert.Equal([false, true], new[] { 6, 5 }.Select(unit => Map.UnLockMapTile(land, unit)));
        Map.UpdateTileValue(land, MapData.Obstacle);
        Map.UpdateTileValue(land, MapData.Free);
        Assert.False(Map.IsReachable(new(4, 4), 5));
        Map.OnReset();
        Assert.True(Map.IsReachable(new(4, 4), 5));
    }

    [Fact]
    public void Cats_fill_the_shelf_from_the_left_and_gear_from_the_right()
    {
        int told = 0;
        EventName.OnCombineHasEmpty.Hear(() => told++);
        float[] Places(int count, bool gear) =>
            [.. Enumerable.Range(0, count).Select(_ => Areas.GetLandTilePosition(Areas.GetCombineEmptyPosIndex(gear)))
                .Select(at => MathF.Round(at.X + at.Y * 10))];
        Assert.Equal([-81, -92, -80, -91], Places(4, false));
        Assert.Equal([-85, -74], Places(2, true));
        while (Areas.GetCombineEmptyPosCount() > 0) Areas.GetCombineEmptyPosIndex(false);
        Assert.Equal(-1, Areas.GetCombineEmptyPosIndex(false));
        // Places that come free together are announced once.
        foreach (int land in Areas.GetCombinePosList().Take(3)) Areas.AddComBineLandId(land);
        Areas.AddComBineLandId(Areas.GetCombinePosList()[0]);
        board.Game.Run(0.6);
        Assert.Equal((3, 0), (Areas.GetCombineEmptyPosCount(), told));
        board.Game.Run(0.2);
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_cat_is_placed_in_the_rows_that_it_prefers()
    {
        int[] RowsOf(int count, params int[] liked) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            var (row, column) = Map.GetMapTile(Areas.GetReadyAreaEmptyLandId(liked));
            board.Fight.Cat(Ginger, row, column);
            return row - 8;
        })];
        Assert.Equal([2, 2, 2, 2, 2, 2, 2, 1], RowsOf(8, 2));
        Assert.Equal(20, RowsOf(20, 4, 3).Length);
        Assert.Equal(-1, Areas.GetReadyAreaEmptyLandId([1]));
    }

    [Fact]
    public void A_new_monster_finds_room_beside_others_until_the_board_is_full()
    {
        var first = board.Fight.Monster(Scout, 4, 3);
        for (int i = 0; i < 90; i++)
            Assert.NotNull(GameEnemyManager.instance.OnCreateMonster(new LevelGridInfo { mapGrid = "5_3", id = Scout }, 0));
        Assert.Equal(91, GameEnemyManager.instance.GetEnemyList().Select(monster => monster.entityInfo.landId).Distinct().Count());
        Assert.Equal(-1, AStarFind.GetNewLandId(first));
    }

    [Fact]
    public void The_next_step_goes_around_units_in_the_way()
    {
        Cell from = new(4, 0), target = new(4, 6);
        Assert.Equal(new Cell(4, 1), GridUtils.FindNearNode(from, target));
        board.Fight.Monster(Scout, 4, 1);
        Assert.Equal([new Cell(5, 0), new Cell(3, 0)], GridUtils.FindNearAllNode(from));
        Assert.Equal(new Cell(3, 0), GridUtils.FindNearNode(from, new Cell(0, 3)));
        board.Fight.Monster(Scout, 3, 0);
        board.Fight.Obstacle(1, 5, 0);
        Assert.Null(GridUtils.FindNearNode(from, target));
    }

    [Fact]
    public void Units_in_a_crowd_do_not_run_to_and_fro()
    {
        board.Fight.Cat(Ginger, 12, 0, star: 7);
        Entity[] crowd = [.. Enumerable.Range(0, 21).Select(i => board.Fight.Monster(Scout, i / 7, i % 7))];
        board.Fight.Start();
        var ways = crowd.Select(unit => new List<(Cell Cell, double Since)> { (unit.Cell, 0) }).ToArray();
        for (int step = 0; step < 20 * Game.Fight.Rate; step++)
        {
            board.Step();
            foreach (var (unit, way) in crowd.Zip(ways))
                if (unit.Cell != way[^1].Cell) way.Add((unit.Cell, Game.Fight.Current.Time));
        }
        Assert.True(ways.Sum(way => way.Count) > 100);
        Assert.DoesNotContain(ways, way =>
            way.Skip(2).Index().Any(now => now.Item.Cell == way[now.Index].Cell && now.Item.Since - way[now.Index + 1].Since < 1.5));
    }

    [Fact]
    public void Looking_up_tiles_allocates_nothing()
    {
        var cat = board.Fight.Cat(Ginger, 10, 3);
        int land = cat.entityInfo.landId;
        var style = ConfigCache.instance.GetAttackStyle(3)!;
        void Ask()
        {
            GameHelp.GetRangeLandIds(AttackDir.Up, style, cat.Cell);
            GameHelp.GetGridEntity(land);
            GameHelp.IsUseGridLand(land);
            Map.LockMapTile(Land(5, 5), 1);
            Map.UnLockMapTile(Land(5, 5), 1);
            Areas.GetLandTilePosition(land);
        }
        Assert.Equal(0, Memory.AllocatedBy(Ask));
    }
}
