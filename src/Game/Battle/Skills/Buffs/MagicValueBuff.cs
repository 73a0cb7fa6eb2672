namespace Starstack.Game;

/// <summary>Gives its owner mana, or takes some away.</summary>
public sealed class MagicValueBuff : OnceBuff
{
    protected override void OnRun() => ownerEntity.GainMana(Amount);
}
