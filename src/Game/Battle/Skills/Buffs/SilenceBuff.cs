namespace Starstack.Game;

/// <summary>Silences its owner: it begins nothing new.</summary>
public sealed class SilenceBuff : KnockbackBuff
{
    protected override void Set()
    {
        ownerEntity.SetCharState(CharState.None);
        base.Set();
    }
}
