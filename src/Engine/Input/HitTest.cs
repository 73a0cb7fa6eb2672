using System.Numerics;

namespace Starstack.Engine;

/// <summary>Finds what lies under a pixel of the frame, topmost first: overlays, then canvases in the world.</summary>
sealed class HitTest(Stage stage)
{
    readonly List<CanvasItem> items = [];

    /// <summary>The topmost object, and the camera that shows it; none for overlays.</summary>
    public SceneObject? Top(Vector2 pixel, out Camera? through)
    {
        through = null;
        var aim = Aim(pixel);
        if (Find(stage.Canvases.Overlays, aim, null) is { } found) return found;
        if (stage.Canvases.InWorld.Count == 0 || stage.MainCamera is not { } eye) return null;
        through = eye;
        return Find(stage.Canvases.InWorld, ToWorld(aim), null);
    }

    public List<SceneObject> All(Vector2 pixel)
    {
        var found = new List<SceneObject>();
        var aim = Aim(pixel);
        Find(stage.Canvases.Overlays, aim, found);
        if (stage.Canvases.InWorld.Count > 0 && stage.MainCamera != null) Find(stage.Canvases.InWorld, ToWorld(aim), found);
        return found;
    }

    /// <summary>
    /// The area an object must cover to be hit at a pixel. For a pixel outside the frame, that is the whole frame: a press there
    /// counts only for what fills the frame, such as the cover behind a window.
    /// </summary>
    static RectF Aim(Vector2 pixel)
    {
        const float Edge = 1;
        return Camera.WholeFrame.Contains(pixel)
            ? RectF.Between(pixel, pixel) : RectF.Between(new Vector2(Edge), Camera.Frame - new Vector2(Edge));
    }

    RectF ToWorld(RectF aim)
    {
        var view = stage.MainCamera!;
        Vector3 min = view.ScreenToWorld(new Vector3(aim.Min, 0)), max = view.ScreenToWorld(new Vector3(aim.Max, 0));
        return RectF.Between(new Vector2(min.X, min.Y), new Vector2(max.X, max.Y));
    }

    /// <summary>The first hit, or, with a list, all of them.</summary>
    SceneObject? Find(IReadOnlyList<Canvas> canvases, RectF aim, List<SceneObject>? all)
    {
        for (int c = canvases.Count - 1; c >= 0; c--)
        {
            items.Clear();
            stage.Canvases.List(canvases[c], items);
            for (int i = items.Count - 1; i >= 0; i--)
            {
                var (visual, _, clip, round, hit) = items[i];
                if (!hit || visual is not ScreenVisual { CatchesHits: true } || !Covers(aim.Min) || aim.Size != default && !Covers(aim.Max))
                    continue;
                if (all == null) return visual.Object;
                if (all.Count == 0 || all[^1] != visual.Object) all.Add(visual.Object);

                bool Covers(Vector2 point) =>
                    clip.Contains(point) && visual.Box.Contains(point) && !(round && Vector2.Distance(point, clip.Center) > clip.Width / 2);
            }
        }
        return null;
    }
}
