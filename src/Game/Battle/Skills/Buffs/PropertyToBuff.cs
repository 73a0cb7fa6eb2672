using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Adds a part of its initiator's attributes to those of its owner, if the owner is linked with another cat.</summary>
public sealed class PropertyToBuff : SetBuff
{
    protected override bool IsOver => CountTotalTime() >= durationTime;
    protected override bool EndsAtOnce => HasNoDuration || Properties.linkTargetId == 0;

    protected override void Set()
    {
        if (ownerEntity.IsDie) return;
        foreach (var pair in buffInfo.buff_value)
            ownerEntity.AddProperty((AttributesType)pair.At(0), id,
                initiator.entityInfo.GetPercentProperty((AttributesType)pair.At(0), pair.At(1) * ConstConfig.oneTenThousandth), initiator);
    }

    protected override void Unset()
    {
        foreach (var pair in buffInfo.buff_value) ownerEntity.RemoveProperty((AttributesType)pair.At(0), id);
    }
}
