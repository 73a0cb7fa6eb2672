using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>Units that hit each other, and what becomes of who is hit.</summary>
public sealed class BlowTests : IDisposable
{
    const int Ginger = 1101, Scout = 20011, Attack = 990101, Big = 990111;

    readonly BoardFixture board = new();
    readonly Entity cat, monster;

    public BlowTests()
    {
        (cat, monster) = (board.Fight.Cat(Ginger, 7, 3), board.Fight.Monster(Scout, 6, 3));
        foreach (var unit in (Entity[])[cat, monster]) unit.SetEntityCtrlState(EntityCtrlState.War);
    }

    public void Dispose() => board.Dispose();

    static SkillData Skill(Entity owner, int type, Action<skill>? change = null)
    {
        var row = new skill
        {
            id = type == 1 ? Attack : Big, skill_type = type, target_type = 1, function_type = 1, atk_value = [10000], ap_value = [0], base_value = [0], damage_value = [[1, 0], [2, 0], [3, 0]],
        };
        change?.Invoke(row);
        return new SkillData(row, owner);
    }

    static float Health(Entity unit) => unit.entityInfo.baseAtrribute.hp;

    [Fact]
    public void The_first_fight_is_decided()
    {
        board.Fight.Start();
        board.Game.Run(30);
        Assert.Equal((0, 1), (GameCatManager.instance.GetWarAreaLiveCatEntitys().Count, GameEnemyManager.instance.GetEnemyList().Count));
        Assert.Equal((MapData.Free, null), (MapManager.Map.GetTileValue(7, 3), GameHelp.GetGridEntity(cat.entityInfo.landId)));
        Assert.True(Health(monster) < monster.entityInfo.baseAtrribute.maxHp);
        Assert.Empty(board.Game.Complaints);
    }
}
