using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A box beside the path: one that nobody watches jumps open, a locked one waits to be paid for.</summary>
public sealed class ExpeditionBoxNode : ExpeditionHelpNode
{
    public int EventType = Expeditions.Box;

    protected override void OnArrived()
    {
        if (EventType == Expeditions.Box) Object.Punch(new(0, 0.5f, 0), 0.5, vibrations: 3);
    }
}
