using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The landscape of the walk: three strips that go by while the cats walk, the nearer the faster.</summary>
public class HorizontalSceneBg : Component
{
    public ImageLoopNode? nearNode, midNode, farNode;

    protected override void OnCreated()
    {
        EventName.HorizontalBgMove.Hear(() => Move(true));
        EventName.HorizontalBgPause.Hear(() => Move(false));
    }

    void Move(bool runs)
    {
        foreach (var strip in (ReadOnlySpan<ImageLoopNode?>)[nearNode, midNode, farNode])
            if (strip != null) strip.isRuning = runs;
    }
}
