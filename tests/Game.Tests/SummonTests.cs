using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Units that join during a fight.</summary>
public sealed class SummonTests : IDisposable
{
    readonly BoardFixture board = new();

    public void Dispose() => board.Dispose();

    static int[] Monsters => [.. GameEnemyManager.instance.GetEnemyList().Select(unit => unit.entityInfo.resConfigId)];

    [Fact]
    public void A_beaten_jelly_splits_before_the_round_can_be_won()
    {
        var (cat, jelly) = (board.Fight.Cat(Ginger, 10, 3), board.Fight.Monster(Jelly, 3, 3));
        board.Fight.Start();
        jelly.OnDamage(1000000, DamageType.buff, DamageFromType.buff, cat.entityInfo.id);
        while (Monsters.Contains(Jelly)) board.Step();
        Assert.Equal([SmallJelly, SmallJelly], Monsters);
        board.Game.Run(2);
        Assert.All(GameEnemyManager.instance.GetEnemyList(), small => Assert.Equal(ModelState.Walk, small.entityInfo.modelState));
        Assert.Equal(2, GameEnemyManager.instance.GetEnemyList().Select(small => small.entityInfo.landId).Distinct().Count());
    }

    [Fact]
    public void A_cat_that_wakes_up_occupies_its_tile()
    {
        var king = board.Fight.Cat(Majesty, 10, 3, star: 3);
        board.Fight.Monster(Scout, 2, 3, star: 9);
        board.Fight.Start();
        king.entityInfo.SetMp(60);
        Entity[] Cats() => [.. GameCatManager.instance.GetWarAreaLiveCatEntitys()];
        while (Cats().Contains(king)) board.Step();
        var awake = Assert.Single(Cats());
        Assert.Equal((AwakeMajesty, 3, CampType.Player),
            (awake.entityInfo.resConfigId, awake.entityInfo.baseAtrribute.starLv, awake.entityInfo.campType));
        Assert.Same(awake, GameHelp.GetGridEntity(awake.entityInfo.landId));
        Assert.Equal(MapData.Cat, MapManager.Map.GetTileValue(awake.Cell));
        Assert.False(MapManager.Map.CheckReachable(awake.entityInfo.landId, 0));
        Assert.Equal(king.entityInfo.baseAtrribute.maxHp, awake.entityInfo.baseAtrribute.maxHp);
    }
}
