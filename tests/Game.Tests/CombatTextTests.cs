using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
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
        Assert.Equal(string.Concat(pictures.Split(' ').Select(name => $"<sprite name=\"{name}\">")),
            Combat2DTextComponent.UpdateCombatText(state, type, message));

    [Fact]
    public void A_number_lives_a_second_and_a_half_and_is_used_again()
    {
        void Show() =>
            GameHelp.ShowCombatTip("-5", CombatTextType.RedType, default, CombatTextDirectionType.Left, CombatTextStateType.NormalState);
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

    [Fact]
    public void In_a_crowd_the_heaviest_blow_can_be_read()
    {
        void Hit(string harm) =>
            GameHelp.ShowCombatTip(harm, CombatTextType.RedType, default, CombatTextDirectionType.Left, CombatTextStateType.NormalState);
        for (int i = 0; i < 20; i++) Hit("-17");
        Hit("-16185");
        for (int i = 0; i < 20; i++) Hit("-17");
        game.Run(0.6);
        var numbers = GameManger.Instance.textNode.Children.ToArray();
        Assert.InRange(numbers.Length, 2, 15);
        var heaviest = Assert.Single(numbers, number => number.Get<WorldLabel>()!.Text.Contains("red_6"));
        Assert.DoesNotContain(numbers, number =>
            number != heaviest && Vector3.Abs(number.Position - heaviest.Position) is { X: < 1, Y: < 0.35f });
    }

    /// <summary>Each begins next to the others; none grows or rises into another.</summary>
    [Fact]
    public void A_few_numbers_at_once_never_overlap()
    {
        foreach (int harm in (int[])[-214, -328, -1240])
            GameHelp.ShowCombatTip($"{harm}", CombatTextType.RedType, default, CombatTextDirectionType.Left,
                CombatTextStateType.NormalState);
        var numbers = GameManger.Instance.textNode.Children.ToArray();
        Assert.Equal(3, numbers.Length);
        for (int i = 0; i < 80; i++)
        {
            float[] heights = [.. numbers.Select(number => number.Position.Y).Order()];
            Assert.All(heights.Zip(heights.Skip(1)), pair =>
                Assert.True(pair.Second - pair.First > 0.3f, $"{i}: {string.Join(' ', heights)}"));
            game.Run(Clock.FrameLength);
        }
    }

    /// <summary>On the walk a boss is so tall that there is little room between its hat and its bar.</summary>
    [Fact]
    public void Numbers_over_a_tall_head_stay_below_the_bars()
    {
        for (int i = 0; i < 12; i++)
            GameHelp.ShowCombatTip("-214", CombatTextType.RedType, new Vector3(0, IBoardText.BelowBars - 0.6f, 0),
                CombatTextDirectionType.Left, CombatTextStateType.NormalState);
        game.Run(0.5);
        Assert.All(GameManger.Instance.textNode.Children, number => Assert.True(number.Position.Y < IBoardText.BelowBars - 0.2f));
    }

    [Fact]
    public void Blows_of_one_moment_are_counted_together_and_criticals_stand_alone()
    {
        object cat = new(), other = new(); // standing elsewhere
        void Hit(object unit, CombatTextStateType state = CombatTextStateType.NormalState) =>
            GameHelp.ShowCombatTip("-5", CombatTextType.RedType, new Vector3(0, unit == cat ? 0 : 4, 0), CombatTextDirectionType.Left,
                state, unit, isSmall: true);
        int Count(string sum)
        {
            var text = Combat2DTextComponent.UpdateCombatText(CombatTextStateType.NormalState, CombatTextType.RedType, sum);
            return GameManger.Instance.textNode.Children.Count(number => number.Get<WorldLabel>()!.Text == text);
        }
        Hit(cat);
        game.Run(0.2);
        Hit(cat);
        Assert.Equal((1, 0), (Count("-10"), Count("-5")));
        Hit(cat, CombatTextStateType.CriticalState);
        Hit(other);
        Assert.Equal((1, 1), (Count("-10"), Count("-5")));
        game.Run(0.5);
        Hit(cat);
        Assert.Equal(1, Count("-10"));
    }

    [Fact]
    public void Skill_names_shown_at_one_place_do_not_overlap()
    {
        for (int i = 0; i < 3; i++) GameHelp.Show2DSkillSpriteTip("Soup!", default, Color.White, 0);
        game.Run(1);
        float[] heights = [.. GameManger.Instance.textNode.Children.Select(name => name.Position.Y).Order()];
        Assert.Equal(3, heights.Length);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.True(pair.Second - pair.First > 0.3f));
    }

    /// <summary>There is no room for two: above the shelf lies the bar with the purse.</summary>
    [Fact]
    public void Text_of_a_merge_on_the_shelf_gives_way_to_the_next()
    {
        for (int i = 0; i < 3; i++)
        {
            GameHelp.Show2DAttributesSpriteTip([new("Attack+33", AttributesType.atk)],
                new Vector3(0, AreaManager.instance.ShelfTop - 1, 0), Color.White);
            game.Run(0.5);
            Assert.True(Assert.Single(GameManger.Instance.textNode.Children).Position.Y < AreaManager.instance.ShelfTop + 0.1f);
        }
    }

    /// <summary>If the text of a cat close by covers one of them, all of them disappear.</summary>
    [Fact]
    public void Text_lines_of_a_merge_stay_together()
    {
        foreach (float height in (float[])[0.6f, 0])
        {
            GameHelp.Show2DAttributesSpriteTip([new("Attack+33", AttributesType.atk), new("Health+60", AttributesType.maxHp)],
                new Vector3(0, height, 0), Color.White);
            game.Run(0.7);
            float[] heights = [.. GameManger.Instance.textNode.Children.Select(line => line.Position.Y).Order()];
            Assert.Equal(2, heights.Length);
            Assert.InRange(heights[1] - heights[0], 0.5f, 0.7f);
        }
    }

    [Fact]
    public void Numbers_on_screens_leap_aside_and_disappear()
    {
        GameUIManager.Open(UIModule.ShowCombatTextPanel);
        var panel = GameUIManager.Get<ShowCombatTextPanel>()!;
        panel.PlayFloatText("-5", new Vector2(100, 0), CombatTextType.RedType, critical: true, CombatTextDirectionType.Left);
        var number = Assert.Single(panel.FindGo("parent").Children);
        game.Run(0.5);
        Assert.InRange(number.Box.Anchored.X, -30, 70);
        game.Run(1.1);
        Assert.Empty(panel.FindGo("parent").Children);
    }

    [Fact]
    public void A_plain_number_rises_drifts_aside_and_disappears()
    {
        var text = PopupText.Create(default, 12, isCritical: false)!;
        game.Run(0.25);
        Assert.True(text.Object is { Position.Y: > 0.2f, LocalScale.X: > 1.2f });
        game.Run(0.25);
        Assert.True(text.Object.Position.X > 0.1f);
        game.Run(0.4);
        Assert.False(text.Object.Alive());
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 3)]
    public void The_result_box_closes_and_continues_the_level(bool isWon, int shown)
    {
        var box = new SceneObject("box");
        new SceneObject("levelResultTxt", box).Add<Label>();
        var buttons = new[] { "invalidBtn", "costCallBtn", "TvCallBtn" }.Select(name => new SceneObject(name, box)).ToArray();
        foreach (var button in buttons) new SceneObject("btnName", button.Add<Button>().Object).Add<Label>();
        var levels = new List<object?>();
        EventName.OnReadyLevel.Hear(status => levels.Add(status));
        box.Add<LevelResult>().SetContent("", isWon);
        Assert.Equal(shown, buttons.Count(button => button.Active));
        buttons[0].Get<Button>()!.Clicked.Raise();
        Assert.Equal((1, false), (levels.Count, box.Active));
    }
}
