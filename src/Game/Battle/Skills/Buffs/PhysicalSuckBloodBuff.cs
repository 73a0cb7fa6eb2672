namespace Starstack.Game;

/// <summary>Adds to a chance or a rate of its owner, such as the life that it steals.</summary>
public sealed class PhysicalSuckBloodBuff : SetBuff
{
    protected override void Set()
    {
        if (!ownerEntity.IsDie) ownerEntity.AddProperty(Attribute, id, Part + Flat, initiator);
    }

    protected override void Unset() => ownerEntity.RemoveProperty(Attribute, id);
}
