using System.Text;
using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Drive;

/// <summary>
/// Finds shown nodes by the end of their path, in which a screen's class may stand for its name. "cell[2]" is the second of several
/// matches, and "@" leads to the board (<see cref="BoardPlace"/>).
/// </summary>
static class NodePath
{
    /// <summary>The only node that matches a path.</summary>
    public static SceneObject Find(Stage stage, string path) => Match(stage, path) switch
    {
        [] => throw new DriveException($"no node \"{path}\" is shown"),
        [var node] => node,
        var several =>
            throw new DriveException($"{several.Count} nodes match \"{path}\": {string.Join(", ", several.Take(4).Select(n => n.Path))}"),
    };

    public static List<SceneObject> Match(Stage stage, string path)
    {
        int pick = 0;
        if (path.EndsWith(']') && path.LastIndexOf('[') is > 0 and var open && int.TryParse(path[(open + 1)..^1], out pick))
            path = path[..open];
        var names = path.Split('/');
        List<SceneObject> found = path.StartsWith('@') ? BoardPlace.Match(path[1..]) : [];
        if (!path.StartsWith('@')) Collect(stage.Root);
        return pick == 0 ? found : pick <= found.Count ? [found[pick - 1]] : [];

        void Collect(SceneObject node)
        {
            if (!node.Shown) return;
            if (Ends(node)) found.Add(node);
            foreach (var child in node.Children) Collect(child);
        }

        bool Ends(SceneObject? node)
        {
            for (int i = names.Length - 1; i >= 0; i--, node = node.Parent)
                if (node == null || node.Name != names[i] && ScreenOf(node) != names[i]) return false;
            return true;
        }
    }

    /// <summary>The name by which a screen is opened, if the node is one.</summary>
    static string? ScreenOf(SceneObject node) => node.Get<BasePannel>()?.Screen?.Name;

    /// <summary>A node and the shown ones below it, a line each: name, middle from the upper left, size, text.</summary>
    public static string Tree(SceneObject top, int depth)
    {
        var text = new StringBuilder();
        Write(top, 0);
        return text.ToString().TrimEnd();

        void Write(SceneObject node, int level)
        {
            if (!node.Shown || level > depth) return;
            text.Append(' ', level * 2).Append(node.Name.Length == 0 ? "/" : ScreenOf(node) ?? node.Name);
            var middle = Finger.Middle(node);
            if (node.HasBox) text.Append($" {middle.X:0},{Camera.Frame.Y - middle.Y:0} {node.Box.Width:0}x{node.Box.Height:0}");
            if (node.Get<Label>() is { Text.Length: > 0 } label) text.Append($" \"{label.Text}\"");
            text.Append('\n');
            foreach (var child in node.Children) Write(child, level + 1);
        }
    }
}
