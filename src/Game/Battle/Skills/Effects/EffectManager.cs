namespace Starstack.Game;

/// <summary>Everything that flies over the board. Nothing does yet.</summary>
public sealed class EffectManager : Singleton<EffectManager>
{
    /// <summary>Each step, after the units.</summary>
    public void OnUpdate() { }

    /// <summary>A round is over, or the level is left.</summary>
    public void OnClear() { }

    public override void Dispose() { }
}
