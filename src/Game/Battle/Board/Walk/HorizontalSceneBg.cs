using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The landscape of the walk: three strips that go by while the cats walk, the nearer the faster. The nearest can move on its
/// own, and rests at first.
/// </summary>
public class HorizontalSceneBg : Component
{
    public ImageLoopNode? nearNode, midNode, farNode;

    protected override void OnCreated()
    {
        EventName.HorizontalBgMove.Hear(() => Move(true, nearNode, midNode, farNode));
        EventName.HorizontalBgPause.Hear(() => Move(false, nearNode, midNode, farNode));
        EventName.HorizontalBgNearMove.Hear(() => Move(true, nearNode));
        EventName.HorizontalBgNearPause.Hear(() => Move(false, nearNode));
        Move(false, nearNode);
    }

    static void Move(bool runs, params ReadOnlySpan<ImageLoopNode?> strips)
    {
        foreach (var strip in strips)
            if (strip != null) strip.isRuning = runs;
    }
}
