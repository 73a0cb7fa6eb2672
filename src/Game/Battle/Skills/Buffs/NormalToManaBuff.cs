namespace Starstack.Game;

/// <summary>Makes normal attacks bring its owner more mana.</summary>
public sealed class NormalToManaBuff : SetBuff
{
    protected override void Set() => Properties.addMpRate += Part;
    protected override void Unset() => Properties.addMpRate -= Part;
}
