using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>The show room of a crowd: hundreds of copies of one figure in the world, all doing what a button says.</summary>
public sealed class CrowdShow : Component
{
    protected override void OnCreated()
    {
        var crowd = Object.Stage.Resources.Template("crowd-world")!.Copy()!;
        foreach (var button in Object.GetAllInChildren<Button>())
            button.Clicked.Add(() =>
            {
                foreach (var figure in crowd.Children) RuntimeUtil.PlaySplineAni(figure, button.Object.Name, true);
            });
    }
}
