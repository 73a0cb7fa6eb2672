using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Turns the tree into a draw list: first the world through the main camera, by drawing order, then the overlay canvases,
/// then what lies above them in the world. It reads the tree and changes nothing.
/// </summary>
public sealed class Painter
{
    // What is in the world, and its drawing order; equal ones keep the order of the tree.
    Component[] world = new Component[256];
    long[] places = new long[256];
    int count;

    readonly List<CanvasItem> items = [];

    public DrawList List { get; } = new();

    public DrawList Paint(Stage stage)
    {
        count = 0;
        Collect(stage.Root);
        Array.Sort(places, 0, count);
        int above = count;
        while (above > 0 && places[above - 1] >> 32 >= WorldVisual.AboveScreens) above--;
        List.Begin(Camera.WholeFrame);
        DrawWorld(stage, 0, above);
        var overlays = stage.Canvases.Overlays;
        for (int i = 0; i < overlays.Count; i++) DrawCanvas(overlays[i]);
        DrawWorld(stage, above, count);
        List.End();
        return List;
    }

    void DrawWorld(Stage stage, int from, int to)
    {
        if (stage.MainCamera is not { Draws: true } camera) return;
        List.View = camera.View;
        for (int i = from; i < to; i++)
            if (world[(int)places[i]] is Visual visual) DrawVisual(visual);
            else DrawCanvas((Canvas)world[(int)places[i]]);
        List.View = Matrix3x2.Identity;
    }

    /// <summary>
    /// Paints with newly drawn characters. A character's place on its page can change the last bit of a pixel; this way
    /// the picture depends only on the scene, not on what was shown before.
    /// </summary>
    public DrawList PaintAfresh(Stage stage)
    {
        GlyphPages.Shared.Clear();
        return Paint(stage);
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
                if (!canvas.IsOverlay) Add(canvas, canvas.Order);
                return;
            }
            if (part is WorldVisual { Enabled: true } visual) Add(visual, visual.Order);
        }
        var children = node.Children;
        for (int i = 0; i < children.Count; i++) Collect(children[i]);
    }

    void Add(Component part, int order)
    {
        if (count == world.Length)
        {
            Array.Resize(ref world, count * 2);
            Array.Resize(ref places, count * 2);
        }
        world[count] = part;
        places[count] = (long)order << 32 | (uint)count;
        count++;
    }

    void DrawCanvas(Canvas canvas)
    {
        items.Clear();
        canvas.Object.Stage.Canvases.List(canvas, items);
        var clip = Canvases.Everything;
        foreach (var item in items)
        {
            if (item.Alpha <= 0) continue;
            if (item.Clip != clip)
            {
                if (clip != Canvases.Everything) List.PopClip();
                clip = item.Clip;
                if (clip != Canvases.Everything) List.PushClip(InFrame(clip));
            }
            List.Alpha = item.Alpha;
            List.SetDisc(item.Round ? InFrame(item.Clip) : default);
            DrawVisual(item.Visual);
        }
        if (clip != Canvases.Everything) List.PopClip();
        List.SetDisc(default);
        List.Alpha = 1;
    }

    void DrawVisual(Visual visual)
    {
        try
        {
            visual.Draw(List);
        }
        catch (Exception error)
        {
            List.SetEffect(DrawEffect.None);
            visual.Object.Stage.Log.WriteOnce($"{visual.Object.Path} can't be drawn: {error.Message}", LogLevel.Exception,
                error.StackTrace ?? "");
        }
    }

    RectF InFrame(RectF world) => RectF.Between(Vector2.Transform(world.Min, List.View), Vector2.Transform(world.Max, List.View));
}
