namespace Starstack.Game;

/// <summary>Freezes its owner in the middle of what it does. A blow that it has begun still lands.</summary>
public class IceBuff : SetBuff
{
    protected override void Set()
    {
        // For stuns (VertigoBuff): after one, the unit can act at once, even if the movement of its last blow hasn't ended.
        ownerEntity.entityInfo.Do(Doing.Free);
        ownerEntity.entityInfo.AddBuff(buffInfo.id);
    }

    protected override void Unset() => ownerEntity.entityInfo.RemoveBuff(buffInfo.id);
}
