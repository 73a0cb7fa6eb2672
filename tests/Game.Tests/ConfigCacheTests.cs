using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class ConfigCacheTests : IDisposable
{
    readonly Stage stage = new(new StageSettings { Assets = "." });

    public void Dispose() => stage.Dispose();

    static AttackStyle Style(int id, string unit, params string[] cells) => new() { id = id, rolePos = unit, gridList = cells };

    [Fact]
    public void Monster_star_bonuses_are_read_once_and_kept()
    {
        var cache = ConfigCache.instance;
        var slime = new monster { id = 7, star_multiple = [[1, 1], [2, 1.5f], [2, 9]], star_speed_add = [[2, 0.1f]] };
        Assert.Equal([1, 1.5f, 1], new[] { 1, 2, 3 }.Select(star => cache.GetMonsterStarLvMultiple(slime, star)));
        // Without a pair for its star a monster is no faster, so this is 0: 1 would make it twice as fast.
        Assert.Equal([0, 0.1f, 0], new[] { 1, 2, 3 }.Select(star => cache.GetMonsterStarLvSpeed(slime, star)));
        Assert.Equal(1.5f, cache.GetMonsterStarLvMultiple(new monster { id = 7, star_multiple = [[2, 4]] }, 2));
    }

    [Fact]
    public void Buffs_of_a_skill_are_found_by_their_moment()
    {
        buff.config = new buff
        {
            datas = [new() { id = 11, buff_condition = 2 }, new() { id = 12, buff_condition = 3 }, new() { id = 13, buff_condition = 2 }],
        };
        var bite = new skill { id = 1, buff = [11, 12, 99], halo_buff = [13] };
        int[] At(BuffCondition moment) => [.. ConfigCache.instance.GetSkillBuff(bite, moment).Select(row => row.id)];
        Assert.Equal([11, 13], At(BuffCondition.ToDamage));
        Assert.Equal([12], At(BuffCondition.FromDamage));
        Assert.Empty(At(BuffCondition.Dead));
    }

    [Fact]
    public void Attack_area_0_is_the_whole_board_unless_the_table_has_a_row_for_it()
    {
        AttackStyle.config = new AttackStyle { datas = [Style(3, "2_2", "1_2")] };
        var whole = ConfigCache.instance.GetAttackStyle(0);
        Assert.Equal(1, whole!.isFullScreen);
        Assert.Same(whole, ConfigCache.instance.GetAttackStyle(0));
        Assert.Null(ConfigCache.instance.GetAttackStyle(5));
        AttackStyle.config = new AttackStyle { datas = [Style(0, "2_2", "1_2")] };
        Assert.Equal(0, ConfigCache.instance.GetAttackStyle(0)!.isFullScreen);
    }

    /// <summary>
    /// The unit stands in row 4, column 3. The table draws its area as the cell above it and the second cell to its right.
    /// </summary>
    [Theory]
    [InlineData(0, AttackDir.Left, "3_3 4_5")]
    [InlineData(2, AttackDir.None, "3_3 4_5")]
    [InlineData(2, AttackDir.Down, "5_3 4_1")]
    [InlineData(2, AttackDir.Left, "4_2 6_3")]
    [InlineData(2, AttackDir.Right, "4_4 2_3")]
    [InlineData(3, AttackDir.Right, "3_3 4_5")]
    [InlineData(3, AttackDir.Left, "5_3 4_1")]
    [InlineData(3, AttackDir.Down, "4_2 6_3")]
    [InlineData(3, AttackDir.Up, "4_4 2_3")]
    [InlineData(1, AttackDir.Up, "")]
    public void Areas_turn_with_the_unit(int drawn, AttackDir looks, string tiles)
    {
        var style = Style(1, "2_2", "1_2", "2_4");
        style.dir = drawn;
        Assert.Equal(tiles, string.Join(' ', style.Cover(new Cell(4, 3), looks).Select(tile => $"{tile.Row}_{tile.Column}")));
    }

    [Fact]
    public void Rows_are_counted_from_one_for_monsters_and_from_zero_for_stations()
    {
        Assert.Equal(new Cell(2, 4), new LevelGridInfo { mapGrid = "3_4" }.Tile);
        Assert.Equal(new Cell(3, 4), new stationGridInfo { mapGrid = "3_4" }.Tile);
        Assert.Throws<FormatException>(() => new LevelGridInfo { mapGrid = "3" }.Tile);
    }

    [Fact]
    public void Looking_up_fight_data_allocates_nothing()
    {
        var cache = ConfigCache.instance;
        var slime = new monster { id = 7, star_multiple = [[1, 1]] };
        var bite = new skill { id = 1 };
        AttackStyle.config = new AttackStyle { datas = [Style(3, "2_2")] };
        cache.AddAttackRangeInfo(1, 3, AttackDir.Up, [5, 6]);
        cache.AddAttackRangeInfo(1, 3, AttackDir.Up, [7]);
        Assert.Equal([5, 6], cache.FindAttackRangeInfo(1, 3, AttackDir.Up) ?? []);
        Assert.Null(cache.FindAttackRangeInfo(1, 3, AttackDir.Down));
        void Ask()
        {
            cache.GetMonsterStarLvMultiple(slime, 1);
            cache.GetMonsterStarLvSpeed(slime, 1);
            cache.GetSkillBuff(bite, BuffCondition.ToDamage);
            cache.GetAttackStyle(3);
            cache.FindAttackRangeInfo(1, 3, AttackDir.Up);
        }
        Assert.Equal(0, Memory.AllocatedBy(Ask));
    }
}
