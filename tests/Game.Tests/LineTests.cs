using System.Numerics;
using Starstack.Engine;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>What lies on a line over the board, and how things fly.</summary>
public sealed class LineTests : IDisposable
{
    readonly BoardFixture board = new();

    public void Dispose() => board.Dispose();

    static Vector3 At(int row, int column) => AreaManager.instance.GetLandWorldPosition(MapManager.Map.GetTileLandId(row, column));

    Entity Fighting(Entity unit)
    {
        unit.SetEntityCtrlState(EntityCtrlState.War);
        return unit;
    }

    [Fact]
    public void A_sweep_hits_each_foe_on_its_line_as_it_passes_and_never_a_friend()
    {
        var cat = Fighting(board.Fight.Cat(Ginger, 6, 0));
        Fighting(board.Fight.Cat(Ginger, 6, 2));
        var (near, far, beyond) = (Fighting(board.Fight.Monster(Scout, 6, 1)), Fighting(board.Fight.Monster(Scout, 6, 3)),
            Fighting(board.Fight.Monster(Scout, 6, 5)));
        var way = SkillHelp.FindDirDistanceEntity(cat.charSkillManager.curNormalAtkData!, At(6, 0), At(6, 4), duration: 0.4f)!;
        Assert.Equal([near, far], way.attackTargets);
        List<int> hurt = [];
        for (int step = 0; step < 30; step++)
        {
            board.Step();
            way.runTime();
            hurt.Add(((Entity[])[near, far, beyond]).Count(unit => unit.entityInfo.baseAtrribute.hp < unit.entityInfo.baseAtrribute.maxHp));
        }
        Assert.Equal((0, 1, 1, 2, 2), (hurt[4], hurt[8], hurt[16], hurt[20], hurt[29]));
        Assert.Null(SkillHelp.FindDirDistanceEntity(near.charSkillManager.curNormalAtkData!, At(6, 3), At(6, 6), duration: 1));
    }

    [Fact]
    public void A_dash_ends_before_a_taken_tile_or_lands_behind_it()
    {
        var cat = board.Fight.Cat(Ginger, 6, 0);
        Assert.Equal(-1, SkillHelp.FindDirDistanceImpenetrableLandId(At(6, 0), At(6, 6), cat));
        board.Fight.Monster(Scout, 6, 3);
        Assert.Equal(MapManager.Map.GetTileLandId(6, 2), SkillHelp.FindDirDistanceImpenetrableLandId(At(6, 0), At(6, 6), cat));
        Assert.Equal(MapManager.Map.GetTileLandId(6, 5), SkillHelp.FindDirDistanceMaxLandId(At(6, 0), At(6, 6), cat));
    }

    /// <summary>
    /// A unit in column 2 is pushed away from column 0 (type 0) or pulled towards it (type 1). Column says where it stops.
    /// </summary>
    [Theory]
    [InlineData(0, 2.2f, 4)]
    [InlineData(0, 0.2f, null)]
    [InlineData(0, 9, 4)]
    [InlineData(1, 1.3f, 1)]
    public void Pushed_and_pulled_units_come_to_rest_on_a_free_tile(int type, float distance, int? column)
    {
        board.Fight.Cat(Ginger, 6, 0);
        board.Fight.Obstacle(1, 6, 5);
        var pushed = board.Fight.Monster(Scout, 6, 2);
        var rest = SkillHelp.GetKnockDirPoint(Vector3.UnitX, type, distance, type == 0 ? At(6, 2) : At(6, 0), pushed);
        Assert.Equal((column, column ?? 2),
            (rest == null ? null : (int?)MapManager.Map.GetMapTile(pushed.entityInfo.landId).Column, pushed.Cell.Column));
        if (column is { } at) Assert.Equal(At(6, at), rest);
    }

    [Fact]
    public void A_throw_rises_above_both_ends_and_lands_on_time()
    {
        var node = new SceneObject("ball");
        var flight = node.ThrowTo(Vector3.UnitY, height: 1, speed: 320);
        // The top is 1 above the higher end, so the ball rises by 2 and falls by 1.
        Assert.Equal(Math.Sqrt(4 / 9.8) + Math.Sqrt(2 / 9.8), flight.Duration, 3);
        float top = 0;
        for (int step = 0; step < flight.Duration * Fight.Rate + 1; step++)
        {
            board.Step();
            top = Math.Max(top, node.Position.Y);
        }
        Assert.Equal((2, 1), (top, node.Position.Y), (a, b) => Math.Abs(a.Item1 - b.Item1) < 0.01 && Math.Abs(a.Item2 - b.Item2) < 0.001);
    }

    [Theory]
    [InlineData(300, 0.1f, 0.3f)]
    [InlineData(2000, 1, 17)]
    public void Nothing_flies_farther_than_the_board(float speed, float duration, float expected) =>
        Assert.Equal(expected, SkillHelp.GetDistance(speed, duration), 5);
}
