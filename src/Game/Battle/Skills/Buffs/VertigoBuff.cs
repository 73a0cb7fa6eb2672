namespace Starstack.Game;

/// <summary>Stuns its owner: it stands and does nothing.</summary>
public sealed class VertigoBuff : IceBuff
{
    protected override void Set()
    {
        base.Set();
        ownerEntity.SetModelAnimationState(ModelState.Idle);
    }
}
