namespace Starstack.Game;

/// <summary>How far a unit's death has got.</summary>
public sealed class DieInfo
{
    /// <summary>It falls, and it has fallen.</summary>
    public bool isDie, isPlayHitFinish;

    public void OnReset() => isDie = isPlayHitFinish = false;
}
