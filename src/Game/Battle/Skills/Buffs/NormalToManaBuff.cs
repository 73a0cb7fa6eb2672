namespace Starstack.Game;

/// <summary>Has normal attacks bring its owner more mana.</summary>
public sealed class NormalToManaBuff : SetBuff
{
    protected override void Set() => Properties.addMpRate += Part;
    protected override void Unset() => Properties.addMpRate -= Part;
}
