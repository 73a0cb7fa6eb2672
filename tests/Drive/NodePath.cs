using Starstack.Engine;

namespace Starstack.Drive;

/// <summary>Finds shown nodes by the tail of their path; "cell[2]" is the second of several equal ones.</summary>
static class NodePath
{
    public static List<SceneObject> Match(Stage stage, string path)
    {
        int pick = 0;
        if (path.EndsWith(']') && path.LastIndexOf('[') is > 0 and var open && int.TryParse(path[(open + 1)..^1], out pick)) path = path[..open];
        var names = path.Split('/');
        var found = new List<SceneObject>();
        Collect(stage.Root);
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
                if (node == null || node.Name != names[i]) return false;
            return true;
        }
    }
}
