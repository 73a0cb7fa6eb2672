using System.Numerics;

namespace Starstack.Engine;

/// <summary>One visual on a canvas, with what its parents do to it.</summary>
/// <param name="Alpha">The alpha of all groups around it.</param>
/// <param name="Clip">What the masks around it let through, in the canvas's world.</param>
/// <param name="Round">Whether only the circle within the clip shows.</param>
/// <param name="Hit">Whether all groups around it allow it to stop the pointer.</param>
public readonly record struct CanvasItem(Visual Visual, float Alpha, RectF Clip, bool Round, bool Hit);

/// <summary>All canvases of a game, and their content in drawing order. The pointer reads it from the end.</summary>
public sealed class Canvases
{
    /// <summary>The clip without a mask.</summary>
    internal static readonly RectF Everything = new(-1e6f, -1e6f, 2e6f, 2e6f);

    readonly List<Canvas> all = [], overlays = [], inWorld = [];
    readonly Stack<List<Nested>> spare = new();

    readonly record struct Nested(Canvas Canvas, State State);

    readonly record struct State(float Alpha, RectF Clip, bool Round, bool Hit);

    /// <summary>The shown canvases that lie over the world, the lowest first.</summary>
    public IReadOnlyList<Canvas> Overlays => Select(overlays, overlay: true);

    /// <summary>The shown canvases in the world, in their order.</summary>
    public IReadOnlyList<Canvas> InWorld => Select(inWorld, overlay: false);

    /// <summary>Adds what a canvas shows to a list, the lowest first.</summary>
    public void List(Canvas canvas, List<CanvasItem> items)
    {
        if (canvas.Live) ListCanvas(canvas, new State(1, Everything, false, true), items);
    }

    internal void Add(Canvas canvas) => all.Add(canvas);

    internal void Remove(Canvas canvas) => all.Remove(canvas);

    List<Canvas> Select(List<Canvas> chosen, bool overlay)
    {
        chosen.Clear();
        foreach (var canvas in all)
            if (canvas.Live && !canvas.IsNested && canvas.IsOverlay == overlay)
            {
                int at = chosen.Count;
                while (at > 0 && chosen[at - 1].Order > canvas.Order) at--;
                chosen.Insert(at, canvas);
            }
        return chosen;
    }

    void ListCanvas(Canvas canvas, State state, List<CanvasItem> items)
    {
        var nested = spare.TryPop(out var list) ? list : [];
        ListNode(canvas.Object, state, items, nested);
        foreach (var (inner, around) in nested) ListCanvas(inner, around, items);
        nested.Clear();
        spare.Push(nested);
    }

    static void ListNode(SceneObject node, State state, List<CanvasItem> items, List<Nested> nested)
    {
        Mask? mask = null;
        // A group also applies to its own node's picture, wherever it is among the components.
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Group { Enabled: true } group)
                state = state with { Alpha = (group.Stays ? 1 : state.Alpha) * group.Alpha, Hit = state.Hit && group.BlocksHits };
            else if (node.Components[i] is Mask { Enabled: true } found) mask = found;
        bool seen = state.Clip == Everything || IsNear(node, state.Clip);
        // A figure's rectangle doesn't tell how far the figure reaches.
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is Visual { Enabled: true } visual && (seen || visual is ScreenSkeleton))
                items.Add(new CanvasItem(visual, state.Alpha, state.Clip, state.Round, state.Hit));
        if (mask != null) state = state with { Clip = state.Clip.Cut(WorldRect(node)), Round = mask.Round };
        // In a long list only the entries in sight are visited.
        bool choose = node is { HasBox: true, Box.Layout.Enabled: true } && state.Clip != Everything;
        for (int i = 0; i < node.Children.Count; i++)
        {
            var child = node.Children[i];
            if (!child.Shown || choose && !IsNear(child, state.Clip)) continue;
            if (child.Get<Canvas>() is not { } inner) ListNode(child, state, items, nested);
            else if (inner is { Enabled: true, IsOverlay: false }) Insert(nested, new Nested(inner, state));
        }
    }

    /// <summary>Whether a node can be seen in a clip: pictures and texts reach a little beyond their rectangles.</summary>
    static bool IsNear(SceneObject node, RectF clip)
    {
        const float beyond = 100;
        var rect = WorldRect(node);
        return rect.X < clip.Right + beyond && rect.Right > clip.X - beyond && rect.Y < clip.Top + beyond && rect.Top > clip.Y - beyond;
    }

    static void Insert(List<Nested> nested, Nested canvas)
    {
        int at = nested.Count;
        while (at > 0 && nested[at - 1].Canvas.Order > canvas.Canvas.Order) at--;
        nested.Insert(at, canvas);
    }

    static RectF WorldRect(SceneObject node)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        node.Box.WorldCorners(corners);
        return RectF.Around(corners[0], corners[1], corners[2], corners[3]);
    }
}
