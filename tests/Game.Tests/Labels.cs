using Starstack.Engine;

namespace Starstack.Game.Tests;

static class Labels
{
    /// <summary>What the label at a path below this node says.</summary>
    public static string TextAt(this SceneObject node, string path) => node.Find(path)!.Get<Label>()!.Text;
}
