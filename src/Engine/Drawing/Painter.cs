using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Turns the tree into a draw list: first the world through the main camera, by drawing order, then the overlay canvases.
/// It reads the tree and changes nothing.
/// </summary>
public sealed class Painter
{
    /// <summary>Something of the world with its place in the order: equal orders keep the order of the tree.</summary>
    readonly record struct Entry(int Order, int Place, Component Part) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Order != other.Order ? Order.CompareTo(other.Order) : Place.CompareTo(other.Place);
    }

    readonly List<Entry> world = [], overlays = [];

    // Nested canvases wait here until their parent's plain content is drawn. One list serves all levels.
    readonly List<Entry> nested = [];

    public DrawList List { get; } = new();

    public DrawList Paint(Stage stage)
    {
        world.Clear();
        overlays.Clear();
        nested.Clear();
        Collect(stage.Root);
        world.Sort();
        overlays.Sort();
        List.Begin(new RectF(0, 0, Camera.Frame.X, Camera.Frame.Y));
        if (stage.MainCamera is { Draws: true } camera)
        {
            List.View = camera.View;
            foreach (var entry in world) Draw(entry.Part);
        }
        List.View = Matrix3x2.Identity;
        foreach (var entry in overlays) Draw(entry.Part);
        List.End();
        return List;
    }

    void Collect(SceneObject node)
    {
        if (!node.Shown) return;
        var parts = node.Components;
        for (int i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            if (part is Canvas { Enabled: true } canvas)
            {
                var list = canvas.Overlay ? overlays : world;
                list.Add(new Entry(canvas.Order, list.Count, canvas));
                return;
            }
            if (part is WorldVisual { Enabled: true } visual) world.Add(new Entry(visual.Order, world.Count, visual));
        }
        var children = node.Children;
        for (int i = 0; i < children.Count; i++) Collect(children[i]);
    }

    void Draw(Component part)
    {
        if (part is Canvas canvas) DrawCanvas(canvas);
        else DrawVisual((Visual)part);
    }

    void DrawCanvas(Canvas canvas)
    {
        int first = nested.Count;
        DrawNode(canvas.Object, canvas);
        int count = nested.Count - first;
        if (count == 0) return;
        nested.Sort(first, count, null);
        for (int i = first; i < first + count; i++)
        {
            float alpha = List.Alpha;
            List.Alpha = AlphaAbove(nested[i].Part.Object, canvas.Object) * alpha;
            DrawCanvas((Canvas)nested[i].Part);
            List.Alpha = alpha;
        }
        nested.RemoveRange(first, count);
    }

    void DrawNode(SceneObject node, Canvas within)
    {
        if (!node.Shown) return;
        float alpha = List.Alpha;
        bool masked = false;
        var parts = node.Components;
        for (int i = 0; i < parts.Count; i++)
            switch (parts[i])
            {
                case Canvas { Enabled: true } canvas when canvas != within:
                    nested.Add(new Entry(canvas.Order, nested.Count, canvas));
                    return;
                case Group { Enabled: true } group:
                    List.Alpha *= group.Alpha;
                    break;
            }
        if (List.Alpha > 0)
        {
            for (int i = 0; i < parts.Count; i++)
            {
                if (parts[i] is Visual { Enabled: true } visual) DrawVisual(visual);
                masked |= parts[i] is Mask { Enabled: true };
            }
            if (masked) List.PushClip(FrameRect(node));
            var children = node.Children;
            for (int i = 0; i < children.Count; i++) DrawNode(children[i], within);
            if (masked) List.PopClip();
        }
        List.Alpha = alpha;
    }

    void DrawVisual(Visual visual)
    {
        try
        {
            visual.Draw(List);
        }
        catch (Exception error)
        {
            visual.Object.Stage.Log.WarnOnce($"{visual.Object.Path} can't be drawn: {error.Message}\n{error.StackTrace}");
        }
    }

    /// <summary>What the groups between a nested canvas and the one around it leave of its alpha.</summary>
    static float AlphaAbove(SceneObject node, SceneObject top)
    {
        float alpha = 1;
        for (var at = node.Parent; at != null && at != top.Parent; at = at.Parent)
            if (at.Get<Group>() is { Enabled: true } group) alpha *= group.Alpha;
        return alpha;
    }

    /// <summary>The upright rectangle of the frame that holds a node's box.</summary>
    RectF FrameRect(SceneObject node)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        node.Box.WorldCorners(corners);
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var corner in corners)
        {
            var at = Vector2.Transform(corner, List.View);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        return RectF.Between(min, max);
    }
}
