using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Logs when a list reaches its upper or lower end.</summary>
public sealed class ScrollRectCheck : Component
{
    ScrollArea? scrollRect;
    bool atEnd;

    protected override void OnCreated() => scrollRect = Object.Get<ScrollArea>();

    protected override void OnFrame()
    {
        bool was = atEnd;
        atEnd = scrollRect?.Position.Y is <= 0 or >= 1;
        if (atEnd && !was) Object.Stage.Log.Info($"{Object.Name} is at its {(scrollRect!.Position.Y <= 0 ? "lower" : "upper")} end");
    }
}
