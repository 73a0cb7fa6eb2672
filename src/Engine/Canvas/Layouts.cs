namespace Starstack.Engine;

/// <summary>Brings automatic layouts up to date at the end of each frame, innermost first, only where something changed.</summary>
public sealed class Layouts
{
    /// <summary>The most rounds in one frame. Layouts that never agree with each other go on in the next.</summary>
    const int MostRounds = 10_000;

    /// <summary>Objects whose layout may be out of date, the deepest first.</summary>
    readonly PriorityQueue<SceneObject, int> touched = new();
    SceneObject? busy;

    /// <summary>Notes that an object's size, its content's size, its children or their visibility changed.</summary>
    internal static void Touch(SceneObject node)
    {
        if (node.Asleep || !node.HasBox) return;
        var layouts = node.Stage.Layouts;
        layouts.Mark(node);
        if (node.Parent is { HasBox: true } parent) layouts.Mark(parent);
        // Children that stretch with it change too.
        for (int i = 0; i < node.Children.Count; i++)
            if (node.Children[i] is { HasBox: true } child && child.Box.Stretches) Touch(child);
    }

    internal void Settle()
    {
        if (busy != null) return;
        for (int round = 0; round < MostRounds && touched.TryDequeue(out busy, out _); round++)
        {
            busy.Box.NeedsLayout = false;
            if (busy.Destroyed) continue;
            busy.Box.Fit?.Apply();
            if (busy.Box.Layout is { Enabled: true } layout) layout.Place();
        }
        busy = null;
    }

    void Mark(SceneObject node)
    {
        if (node.Box is { Layout: null, Fit: null } or { NeedsLayout: true } || node == busy) return;
        node.Box.NeedsLayout = true;
        touched.Enqueue(node, -Depth(node));
    }

    static int Depth(SceneObject node)
    {
        int depth = 0;
        for (var above = node.Parent; above != null; above = above.Parent) depth++;
        return depth;
    }
}
