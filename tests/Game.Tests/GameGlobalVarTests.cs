using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class GameGlobalVarTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    static void Sundry(params (int Id, int Value)[] rows) =>
        sundry.config = new sundry { datas = [.. rows.Select(row => new sundry { id = row.Id, parameter = [row.Value] })] };

    [Fact]
    public void The_choice_of_speed_is_remembered_for_each_kind_of_level()
    {
        Sundry((116, 50), (117, 120));
        Player.SetPlayerInfo(new NetPlayerInfo { role_id = 77 });
        State.SetLevelDefaultAnimationTimeScale();
        State.SetAddSpeedStatus(true, 1, LevelType.level);
        Assert.Equal((1.7f, 1), (State.LevelEntitySpeed(), PlayerPrefsUtils.GetIntPlayerPrefs("addSpd_1_77")));
        State.UpdateAddSpeed(LevelType.pvp);
        Assert.Equal((1.2f, 0, 1), (State.LevelEntitySpeed(), State.GetAddSpeed(LevelType.pvp), State.GetAddSpeed(LevelType.level)));
        State.UpdateAddSpeed(LevelType.level);
        Assert.Equal(1.7f, State.LevelEntitySpeed());
    }

    [Fact]
    public void Values_from_tables_replace_the_defaults()
    {
        Sundry((161, 6000), (165, 0));
        State.OnInitConfig();
        Assert.Equal((0.6f, 0f, 2), (State.LevelCritMax, State.levelDodgeMin, State.triggerEquipSkillLevel));
    }

    [Fact]
    public void Hero_and_box_nodes_belong_to_the_current_map()
    {
        SceneObject Node(string name)
        {
            var node = new SceneObject(name);
            _ = new SceneObject("heroNode", node);
            _ = new SceneObject("boxNode", node);
            return node;
        }
        State.SetLevelNode(Node("grid"));
        State.SetOtherLevelNode(Node("side"));
        Assert.Equal(("grid/heroNode", null), (State.HeroNode!.Path, State.BoxNode));
        State.currentMapType = MapType.horizontal;
        Assert.Equal(("side/heroNode", "side/boxNode"), (State.HeroNode!.Path, State.BoxNode!.Path));
    }
}
