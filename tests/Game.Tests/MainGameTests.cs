using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class MainGameTests
{
    [Theory]
    [InlineData(MapType.main, true)]
    [InlineData(MapType.horizontal, false)]
    public void A_new_sign_in_ends_a_fight_on_the_board_and_leaves_an_expedition_alone(MapType map, bool ends)
    {
        using var game = new GameStage();
        new SceneObject("MainGame").Add<MainGame>();
        game.Run(0.1);
        ConfigManager.instance.OnInit();
        var (state, levels) = (State, Levels);
        levels.finishLevelId = 1105;
        levels.SetGameOver(false);
        state.currentMapType = map;
        state.SetWorldState(WorldState.War);
        EventName.onStartGame.Raise();
        game.Run(0.1);
        Assert.Equal((ends, ends ? WorldState.MainCity : WorldState.War), (levels.isGameOver, state.worldState));
        Assert.Equal(ends, GameUIManager.isVisible(UIModule.MainlevelsUI));
    }
}
