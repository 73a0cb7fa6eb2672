namespace Starstack.Game;

/// <summary>Holds its owner for a time after a push: it plans nothing of its own. Rows without a time only push.</summary>
public class KnockbackBuff : SetBuff
{
    protected override void Set() => ownerEntity.SetBeControl(true);

    protected override void Unset()
    {
        ownerEntity.SetCharState(CharState.None);
        ownerEntity.SetBeControl(false);
    }
}
