namespace Starstack.Game;

/// <summary>Changes an attribute of its owner by an amount.</summary>
public sealed class PropertyValueBuff : SetBuff
{
    protected override bool IsOver => CountTotalTime() >= durationTime;
    protected override bool EndsAtOnce => durationTime == 0;
    protected override bool RevertsAtEnd => durationTime >= 0;

    protected override void Set()
    {
        if (!ownerEntity.IsDie) ownerEntity.AddProperty(Attribute, id, CountValue(), initiator);
    }

    protected override void Unset() => ownerEntity.RemoveProperty(Attribute, id);
}
