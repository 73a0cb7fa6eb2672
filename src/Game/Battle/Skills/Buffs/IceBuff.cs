namespace Starstack.Game;

/// <summary>Freezes its owner in the middle of what it does. A blow that it has begun still lands.</summary>
public class IceBuff : SetBuff
{
    protected override void Set()
    {
        // For VertigoBuff: after a stun, it needn't wait for that blow's movement to end.
        ownerEntity.entityInfo.Do(Doing.Free);
        ownerEntity.entityInfo.AddBuff(buffInfo.id);
    }

    protected override void Unset() => ownerEntity.entityInfo.RemoveBuff(buffInfo.id);
}
