using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The landscape of the walk: three strips that go by while the cats walk, the nearer the faster.</summary>
public sealed class HorizontalSceneBg : Component
{
    public ImageLoopNode? nearNode, midNode, farNode;

    protected override void OnCreated()
    {
        On(EventName.HorizontalBgNearMove, true, nearNode);
        On(EventName.HorizontalBgNearPause, false, nearNode);
        On(EventName.HorizontalBgMove, true, nearNode, midNode, farNode);
        On(EventName.HorizontalBgPause, false, nearNode, midNode, farNode);

        static void On(string name, bool runs, params ImageLoopNode?[] strips) => EventManager.AddListener(name, _ =>
        {
            foreach (var strip in strips)
                if (strip != null) strip.isRuning = runs;
        });
    }
}
