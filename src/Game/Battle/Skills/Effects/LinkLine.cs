using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The beam from a cat to the one that it is linked with, as long as both live.</summary>
public sealed class LinkLine : Component
{
    const string Art = "1502_link_1";

    readonly Beam beam = new(Art, GameGlobalVar.effectSortMin, 0.5f);
    Entity? startEntity, targetEntity;

    public void ResetLine(Entity start, Entity? target) => (startEntity, targetEntity) = (start, target);

    protected override void OnFrame()
    {
        if (startEntity is not { IsDie: false, entityInfo.modelRender: { } from }
            || targetEntity is not { IsDie: false, entityInfo.modelRender: { } to })
        {
            beam.End();
            return;
        }
        // Behind both of them.
        beam.Order = Math.Min(from.Order, to.Order) - 1;
        beam.Stretch(startEntity.HitPoint, targetEntity.HitPoint);
    }

    protected override void OnHidden() => beam.End();
}
