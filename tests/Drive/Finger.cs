using System.Globalization;
using System.Numerics;
using Starstack.Engine;

namespace Starstack.Drive;

/// <summary>Finds where a finger has to touch the screen, and sees what lies on top there.</summary>
static class Finger
{
    /// <summary>A point "x,y" counted from the upper left, or the middle of a node that nothing covers.</summary>
    public static Vector2 Place(Stage stage, string place)
    {
        var numbers = place.Split(',');
        if (numbers.Length == 2 && Read(numbers[0], out float x) && Read(numbers[1], out float y))
            return new Vector2(x, Camera.Frame.Y - y);
        var node = NodePath.Find(stage, place);
        if (Hindrance(node) is { } why) throw new DriveException($"{place} {why}");
        return Middle(node);
    }

    /// <summary>Why a node can't be touched; null if it can.</summary>
    public static string? Hindrance(SceneObject node)
    {
        var at = Middle(node);
        if (!Camera.WholeFrame.Contains(at)) return "is outside the screen";
        // A text on a button leaves touches to the button, and a list takes those on its rows.
        return node.Stage.Input.HitsAt(at) is [var top, ..] && !top.Contains(node) && !node.Contains(top)
            ? $"is covered by {top.Path}" : null;
    }

    /// <summary>All that answers a touch and can be reached by one.</summary>
    public static List<SceneObject> Touchable(Stage stage)
    {
        var found = new List<SceneObject>();
        Collect(stage.Root);
        return found;

        void Collect(SceneObject node)
        {
            if (!node.Shown) return;
            if (node.Components.Any(part => part is { Live: true } and (IClicked or IPressed or IDragStarted or BoxCollider))
                && Hindrance(node) == null) found.Add(node);
            foreach (var child in node.Children) Collect(child);
        }
    }

    /// <summary>What lies on top at a point.</summary>
    public static SceneObject? Top(Stage stage, string point) => stage.Input.HitsAt(Place(stage, point)).FirstOrDefault();

    static bool Read(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);

    public static Vector2 Middle(SceneObject node)
    {
        var local = node.HasBox ? node.Box.Rect.Center
            : node.GetInChildren<BoxCollider>() is { } touched && touched.Object == node ? touched.Center
            : default;
        var world = node.ToWorld(new Vector3(local, 0));
        var at = IsOnScreen(node) || node.Stage.MainCamera is not { } camera ? world : camera.WorldToScreen(world);
        return new Vector2(at.X, at.Y);
    }

    /// <summary>Whether a node belongs to a screen, and not to the world that the camera shows.</summary>
    static bool IsOnScreen(SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Canvas>() is { IsOverlay: true }) return true;
        return false;
    }
}
