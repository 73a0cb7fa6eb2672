using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>What moves behind and around a board.</summary>
public sealed class SceneryTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_scrolling_landscape_never_shows_its_end(int way)
    {
        const float width = 12;
        WorldSprite Copy(float x)
        {
            var copy = new SceneObject("copy") { LocalPosition = new(x, 2, 0) }.Add<WorldSprite>();
            (copy.Width, copy.Height) = (width, 1);
            return copy;
        }
        var strip = new SceneObject("strip").Add<ImageLoopNode>();
        (strip.bgNode1, strip.bgNode2, strip.moveSpeed, strip.end, strip.moveDirection) =
            (Copy(0), Copy(-way * width), 7, way * width, new(way, 0));
        float farthest = 0;
        for (int i = 0; i < 600; i++)
        {
            game.Run(Clock.FrameLength);
            float[] at = [strip.bgNode1!.Object.Position.X, strip.bgNode2!.Object.Position.X];
            Assert.InRange(Math.Abs(at[0] - at[1]), width - 0.03f, width + 0.001f);
            Assert.True(at.Min() - width / 2 < -5.4f && at.Max() + width / 2 > 5.4f, $"{at[0]} {at[1]}");
            farthest = at.Max(Math.Abs);
        }
        Assert.InRange(farthest, 0, 2 * width);
        strip.isRuning = false;
        var stood = strip.bgNode1!.Object.Position;
        game.Run(1);
        Assert.Equal(stood, strip.bgNode1.Object.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Near_and_far_landscapes_move_independently(bool isArena)
    {
        var place = new SceneObject("place");
        ImageLoopNode Strip(string name) => new SceneObject(name, place).Add<ImageLoopNode>();
        var (near, far) = (Strip("near"), Strip("far"));
        var landscape = isArena ? place.Add<PvpSceneBg>() : place.Add<HorizontalSceneBg>();
        (landscape.nearNode, landscape.farNode) = (near, far);
        EventName.HorizontalBgPause.Raise();
        EventName.HorizontalBgNearMove.Raise();
        Assert.Equal((true, false), (near.isRuning, far.isRuning));
        EventName.HorizontalBgMove.Raise();
        EventName.HorizontalBgNearPause.Raise();
        Assert.Equal((false, true), (near.isRuning, far.isRuning));
    }

    [Theory]
    [InlineData("ginger", "run", "run")]
    [InlineData("ginger", "", "idle")]
    [InlineData("ginger", "fly", null)]
    [InlineData("nobody", "", null)]
    public void A_crowd_appears_only_if_its_figure_has_the_animation(string figure, string animation, string? plays)
    {
        var crowd = new SceneObject("crowd").Add<SpineGPUAnimationRenderer>();
        (crowd.skeletonDataAsset, crowd.animationName, crowd.instanceCount, crowd.spread) =
            (game.Stage.Resources.Skeleton(figure), animation, 20, 3);
        Assert.True(figure != "ginger" || crowd.skeletonDataAsset != null, "the art isn't baked yet");
        game.Run(0.1);
        Assert.Equal(plays == null ? [] : Enumerable.Repeat(plays, 20),
            crowd.Object.Children.Select(one => one.Get<WorldSkeleton>()!.Skeleton.Current!.Name));
        Assert.All(crowd.Object.Children, one =>
            Assert.InRange(Math.Max(Math.Abs(one.LocalPosition.X), Math.Abs(one.LocalPosition.Y)), 0, 3));
        Assert.Equal(plays == null, game.Complaints.Count > 0);
    }

    [Fact]
    public void A_tap_closes_the_tooltip()
    {
        var page = new SceneObject("page", UIManager.instance.GetLayer(UILayerConfig.UITipsLayer)!.GetLayerGo());
        var (tip, cell) = (new SceneObject("tip", page), new SceneObject("cell", page));
        cell.Box.Size = new(200, 200);
        cell.Add<Image>();
        cell.Add<Button>();
        cell.Add<CharacterPanelController>().tooltipPanel = tip;
        game.Run(0.1);
        game.Tap(cell);
        Assert.False(tip.Active);
    }

    [Fact]
    public void A_picture_fades_out_and_in()
    {
        var picture = new SceneObject("picture").Add<Image>();
        var fade = picture.Object.Add<ImageFade>();
        fade.fadeDuration = 1;
        game.Run(0.1);
        fade.OnFadeOut();
        game.Run(0.5);
        Assert.Equal(0.5f, picture.Color.A, 0.03f);
        game.Run(1);
        Assert.Equal(0, picture.Color.A);
        fade.OnFadeIn();
        game.Run(1.1);
        Assert.Equal(1, picture.Color.A);
    }
}
