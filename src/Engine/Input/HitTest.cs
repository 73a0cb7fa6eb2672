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
        if (Find(stage.Canvases.Overlays, pixel, null) is { } found) return found;
        if (stage.Canvases.InWorld.Count == 0 || stage.MainCamera is not { } eye) return null;
        through = eye;
        return Find(stage.Canvases.InWorld, ToWorld(pixel), null);
    }

    public List<SceneObject> All(Vector2 pixel)
    {
        var found = new List<SceneObject>();
        Find(stage.Canvases.Overlays, pixel, found);
        if (stage.Canvases.InWorld.Count > 0 && stage.MainCamera != null) Find(stage.Canvases.InWorld, ToWorld(pixel), found);
        return found;
    }

    Vector2 ToWorld(Vector2 pixel)
    {
        var world = stage.MainCamera!.ScreenToWorld(new Vector3(pixel, 0));
        return new Vector2(world.X, world.Y);
    }

    /// <summary>The first hit, or, with a list, all of them.</summary>
    SceneObject? Find(IReadOnlyList<Canvas> canvases, Vector2 point, List<SceneObject>? all)
    {
        for (int c = canvases.Count - 1; c >= 0; c--)
        {
            items.Clear();
            stage.Canvases.List(canvases[c], items);
            for (int i = items.Count - 1; i >= 0; i--)
            {
                var (visual, _, clip, round, hit) = items[i];
                if (round && Vector2.Distance(point, clip.Center) > clip.Width / 2) continue;
                if (!hit || visual is not ScreenVisual { CatchesHits: true } || !clip.Contains(point) || !visual.Box.Contains(point)) continue;
                if (all == null) return visual.Object;
                if (all.Count == 0 || all[^1] != visual.Object) all.Add(visual.Object);
            }
        }
        return null;
    }
}
