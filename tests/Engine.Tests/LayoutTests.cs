using System.Numerics;
using Xunit;

namespace Starstack.Engine.Tests;

public sealed class LayoutTests : CanvasFixture
{
    /// <summary>Upper left corners of the shown children, measured from the parent's.</summary>
    static string Corners(SceneObject parent) => string.Join(' ', parent.Children.Where(c => c.Active).Select(c =>
    {
        var corners = new Vector2[4];
        c.Box.WorldCorners(corners);
        var from = new Vector2[4];
        parent.Box.WorldCorners(from);
        return $"{corners[1].X - from[1].X},{from[1].Y - corners[1].Y}";
    }));

    [Fact]
    public void Rows_and_grids_place_their_shown_children()
    {
        var row = Plate("row", width: 400, height: 100);
        var layout = row.Add<RowLayout>();
        (layout.Spacing, layout.Padding) = (10, new Insets(20, 0, 0, 0));
        Plate("a", row, width: 50, height: 50);
        var hidden = Plate("b", row, width: 60, height: 20);
        Plate("c", row, width: 70, height: 100);
        Stage.Step(Frame);
        Assert.Equal("20,0 80,0 150,0", Corners(row));
        hidden.Active = false;
        layout.Align = Alignment.Right;
        Stage.Step(Frame);
        Assert.Equal("270,25 330,0", Corners(row));
        layout.Enabled = false;
        hidden.Active = true;
        Stage.Step(Frame);
        Assert.StartsWith("270,25", Corners(row));

        var grid = Plate("grid", width: 330, height: 300).Add<GridLayout>();
        (grid.Cell, grid.Spacing) = (new Vector2(100, 50), new Vector2(10));
        for (int i = 0; i < 5; i++) Plate("cell", grid.Object);
        Stage.Step(Frame);
        Assert.Equal("0,0 110,0 220,0 0,60 110,60", Corners(grid.Object));
        Assert.Equal(new Vector2(320, 110), grid.ContentSize);
    }

    [Fact]
    public void Containers_fit_their_content_in_one_frame_even_when_hidden()
    {
        var column = Plate("column", width: 400, height: 10);
        column.Add<ColumnLayout>().Spacing = 10;
        column.Add<FitContent>().Height = true;
        var rows = new List<SceneObject>();
        for (int i = 0; i < 3; i++)
        {
            var row = Plate($"row{i}", column, width: 10, height: 10);
            row.Add<RowLayout>();
            var fit = row.Add<FitContent>();
            (fit.Width, fit.Height) = (true, true);
            Plate("cell", row, width: 30, height: 100);
            rows.Add(row);
        }
        Stage.Step(Frame);
        Assert.Equal(new Vector2(400, 320), column.Box.Size);
        Assert.Equal("0,0 0,110 0,220", Corners(column));

        column.Active = false;
        rows[0].Find("cell")!.Box.Height = 200;
        Stage.Step(Frame);
        Assert.Equal(420, column.Box.Height);
        Assert.Equal("0,0 0,210 0,320", Corners(column));
    }

    [Fact]
    public void A_thousand_nodes_at_rest_allocate_nothing()
    {
        var column = Plate("column", width: 400, height: 10);
        column.Add<ColumnLayout>();
        for (int i = 0; i < 1000; i++) Plate("cell", column);
        Plate("list").Add<ScrollArea>().Content = column;
        Assert.Equal(0, Memory.AllocatedBy(() => Stage.Step(Frame)));
    }
}
