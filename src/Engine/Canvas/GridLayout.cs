using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children in lines of equal cells and gives them the cell's size.</summary>
public sealed class GridLayout : Layout
{
    Vector2 cell = new(100), spacing;
    int columns;

    [Field] public Vector2 Cell { get => cell; set { cell = value; Touch(); } }
    [Field] public Vector2 Spacing { get => spacing; set { spacing = value; Touch(); } }

    /// <summary>Cells per line; 0 for as many as fit.</summary>
    [Field] public int Columns { get => columns; set { columns = value; Touch(); } }

    public override Vector2 ContentSize => Block + Edges;

    int InLine => columns > 0 ? columns
        : Math.Max(1, (int)((Box.Width - Edges.X + spacing.X + 0.01f) / Math.Max(1, cell.X + spacing.X)));

    Vector2 Block
    {
        get
        {
            int count = 0;
            for (int i = 0; i < Object.Children.Count; i++)
                if (Object.Children[i].Active) count++;
            if (count == 0) return default;
            int inLine = InLine, lines = (count + inLine - 1) / inLine;
            return new Vector2(Math.Min(count, inLine), lines) * (cell + spacing) - spacing;
        }
    }

    internal override void Place()
    {
        var start = Start(Block);
        int inLine = InLine, place = 0;
        for (int i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            if (!child.Active) continue;
            if (child.Box.Size != cell) child.Box.Size = cell;
            Put(child, start + new Vector2(place % inLine, place / inLine) * (cell + spacing));
            place++;
        }
    }
}
