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
        (list, content) = Make<UICircularScrollView>();
        (list.m_Row, list.m_YOffset, list.m_Spacing) = (2, 10, 20);
        list.Init((_, index) => filled.Add(index));
    }

    static (T, SceneObject) Make<T>() where T : UICircularScrollView, new()
    {
        var node = new SceneObject("list", UIManager.instance.GetLayer(UILayerConfig.UIMainLayer)!.GetLayerGo());
        node.Box.Size = new Vector2(400, 500);
        node.Add<Image>();
        var content = new SceneObject("content", node);
        content.Box.Size = new Vector2(400, 500);
        var cell = new SceneObject("cell", content);
        cell.Box.Size = new Vector2(190, 90);
        cell.Add<Image>();
        cell.Add<Button>();
        node.Add<ScrollArea>().Content = content;
        return (node.Add<T>(), content);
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
    public void A_scrolling_list_stops_when_it_is_filled_anew()
    {
        list.ShowList(100);
        list.Object.Get<ScrollArea>()!.Velocity = new(0, 3000);
        game.Run(0.1);
        Assert.NotEqual(0, content.Box.Anchored.Y);
        list.ShowList(200);
        game.Run(0.1);
        Assert.Equal(0, content.Box.Anchored.Y);
    }

    [Fact]
    public void A_list_has_room_below_its_last_row_only_while_buttons_hang_there()
    {
        list.ShowList(10);
        SceneObject raised = new("raised", list.Object.Parent), lowest = new("lowest", list.Object);
        new SceneObject("plate", raised).Box.Size = new Vector2(190, 290);
        lowest.LocalPosition = new Vector3(0, -250, 0);
        var plate = new CellPlate(list.Object.Get<ScrollArea>()!, raised, lowest, makingRoom: 0.1);
        foreach (int entry in (int[])[10, 9])
        {
            plate.TakeOff();
            plate.LayOn(list.CellOf(entry)!, () => { });
            game.Run(1);
            Assert.Equal(190, content.Box.Anchored.Y, 0.1f);
        }
        plate.TakeOff();
        game.Run(1);
        Assert.Equal(0, content.Box.Anchored.Y, 0.1f);
    }

    [Fact]
    public void Scrolling_uses_the_same_cells_and_allocates_nothing()
    {
        list.Init((_, _) => { });
        list.ShowList(10_000);
        int at = 0;
        Assert.InRange(Memory.AllocatedBy(() =>
        {
            content.Box.Anchored = new Vector2(0, at = (at + 45) % 4500);
            game.Stage.Step();
        }), 0, 200);
    }

    [Fact]
    public void New_entries_grow_at_the_end_of_a_log()
    {
        var (log, text) = Make<UICircularScrollViewAnim>();
        log.Init((_, _) => { });
        UICircularScrollView known = log;
        float Scale(int entry) => log.CellOf(entry)!.LocalScale.X;
        known.ShowList(6);
        known.ShowBottom();
        Assert.Equal(40, text.Box.Anchored.Y);
        known.ShowList(8);
        known.ShowBottom();
        game.Run(0.15);
        known.ShowBottom();
        Assert.Equal(1, Scale(6));
        Assert.InRange(Scale(8), 0.2f, 0.8f);
        // Cells removed while they still grow are reused at full size.
        known.ShowList(5);
        game.Run(1);
        known.ShowList(8);
        Assert.All(text.Children.Where(cell => cell.Active), cell => Assert.Equal(1, cell.LocalScale.X));
    }

    [Fact]
    public void A_log_hidden_while_it_slides_reappears_whole_and_can_slide_again()
    {
        var (log, text) = Make<UICircularScrollViewAnim>();
        log.Init((_, _) => { });
        log.ShowList(6);
        log.ShowList(8);
        log.ShowBottom();
        game.Run(0.1);
        log.Object.Active = false;
        game.Run(0.1);
        log.Object.Active = true;
        Assert.Equal((1, 220), (log.CellOf(8)!.LocalScale.X, text.Box.Anchored.Y));
        log.ShowList(9);
        log.ShowBottom();
        game.Run(0.1);
        Assert.InRange(log.CellOf(9)!.LocalScale.X, 0.1f, 0.8f);
    }
}
