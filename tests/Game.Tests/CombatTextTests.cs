using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class CombatTextTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(CombatTextStateType.NormalState, CombatTextType.RedType, "-12k", "red_- red_1 red_2")]
    [InlineData(CombatTextStateType.CriticalState, CombatTextType.RedType, "-1", "RedCritical red_- red_1")]
    [InlineData(CombatTextStateType.CriticalState, CombatTextType.GrayType, "7", "grey_7")]
    [InlineData(CombatTextStateType.MissState, CombatTextType.RedType, "-12", "MISS")]
    [InlineData(CombatTextStateType.NormalState, CombatTextType.None, "5", "5")]
    public void Numbers_are_written_in_pictures(CombatTextStateType state, CombatTextType type, string message, string pictures) =>
        Assert.Equal(string.Concat(pictures.Split(' ').Select(name => $"<sprite name=\"{name}\">")), Combat2DTextComponent.UpdateCombatText(state, type, message));

    [Fact]
    public void A_number_lives_a_second_and_a_half_and_is_used_again()
    {
        void Show() => GameHelp.ShowCombatTip("-5", CombatTextType.RedType, default, CombatTextDirectionType.Left, CombatTextStateType.NormalState);
        var above = GameManger.Instance.textNode;
        Show();
        var first = Assert.Single(above.Children);
        game.Run(1.45);
        Assert.True(first.Position.X < 0);
        Assert.Single(above.Children);
        game.Run(0.1);
        Assert.Empty(above.Children);
        Show();
        Assert.Same(first, Assert.Single(above.Children));
        Assert.Equal(1, first.Get<WorldLabel>()!.Color.A);
        SetUpManger.instance.isShowDamage = false;
        Show();
        Assert.Single(above.Children);
    }
}
