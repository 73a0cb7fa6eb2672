using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Changes an attribute of its owner by a part of it. Without a duration, it lasts for the whole round.</summary>
public sealed class PropertyPercentBuff : SetBuff
{
    protected override bool EndsAtOnce => HasNoDuration;
    protected override bool RevertsAtEnd => durationTime > 0;

    protected override void Set()
    {
        if (ownerEntity.IsDie) return;
        ownerEntity.AddProperty(Attribute, id, CountValue() + Flat, initiator);
        // A unit that loses all its speed can't do anything.
        if (Attribute == AttributesType.moveSpeed && Part + Flat <= -1) ownerEntity.entityInfo.AddBuff(buffInfo.id);
    }

    protected override void Unset()
    {
        ownerEntity.RemoveProperty(Attribute, id);
        ownerEntity.entityInfo.RemoveBuff(buffInfo.id);
    }
}
