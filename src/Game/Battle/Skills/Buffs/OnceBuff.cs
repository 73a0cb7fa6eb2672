namespace Starstack.Game;

/// <summary>A buff that does one thing and is gone.</summary>
public abstract class OnceBuff : BuffBase
{
    protected abstract void OnRun();

    protected sealed override void OnStart()
    {
        OnRun();
        Remove();
    }

    internal sealed override void OnEffect() { }
}
