using System.Numerics;
using Starstack.Engine;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class ScrollListTests : IDisposable
{
    readonly GameStage game = new();
    readonly UICircularScrollView list;
    readonly SceneObject content;
    readonly List<int> filled = [];

    public ScrollListTests()
    {
        var node = new SceneObject("list", UIManager.instance.GetLayer(UILayerConfig.UIMainLayer)!.GetLayerGo());
        node.Box.Size = new Vector2(400, 500);
        node.Add<Image>();
        content = new SceneObject("content", node);
        content.Box.Size = new Vector2(400, 500);
        var cell = new SceneObject("cell", content);
        cell.Box.Size = new Vector2(190, 90);
        node.Add<ScrollArea>().Content = content;
        list = node.Add<UICircularScrollView>();
        (list.m_Row, list.m_YOffset, list.m_Spacing) = (2, 10, 20);
        list.Init((_, index) => filled.Add(index));
    }

    public void Dispose() => game.Dispose();

    int Cells => content.Children.Count(c => c.Active);

    [Fact]
    public void Only_what_can_be_seen_has_a_cell()
    {
        list.ShowList(5);
        Assert.Equal([1, 2, 3, 4, 5], filled);
        Assert.Equal(new Vector2(210, -100), list.CellOf(4)!.Box.Anchored);
        list.ShowList(10_000);
        game.Run(0.1);
        Assert.Equal(12, Cells);
        Assert.Equal(500_000, content.Box.Height);
        list.ShowBottom();
        Assert.Contains(10_000, filled);
        Assert.True(content.Children.Count <= 16);
        list.ShowList(9_999);
        Assert.Equal(0, content.Box.Anchored.Y);
    }

    [Fact]
    public void Scrolling_uses_the_same_cells_and_allocates_nothing()
    {
        list.Init((_, _) => { });
        list.ShowList(10_000);
        void Scroll(int steps)
        {
            for (int i = 0; i < steps; i++)
            {
                content.Box.Anchored += new Vector2(0, 45);
                game.Stage.Step(1 / 60.0);
            }
        }
        Scroll(100);
        list.ResetContentRect();
        Scroll(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Scroll(90);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200);
    }
}
