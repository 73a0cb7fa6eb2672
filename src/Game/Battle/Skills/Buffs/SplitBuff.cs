namespace Starstack.Game;

/// <summary>Has monsters come out of its owner.</summary>
public sealed class SplitBuff : OnceBuff
{
    protected override void OnRun() => SummonAction.RunAction(buffInfo, ownerEntity);
}
