namespace Starstack.Game;

/// <summary>Has normal attacks bring its owner more mana, whatever else says how much.</summary>
public sealed class NormalToManaBuff : SetBuff
{
    protected override void Set() => Properties.addMpRate = Part;
    protected override void Unset() => Properties.addMpRate = 0;

    internal override void OnEffect()
    {
        Set();
        base.OnEffect();
    }
}
