namespace Starstack.Game;

/// <summary>Burns its owner.</summary>
public class FireBuff : CostHpBuff
{
    protected override bool WaitsFirst => false;
}
