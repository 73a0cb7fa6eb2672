namespace Starstack.Game;

/// <summary>
/// A buff that sets something on its owner, and takes it back when it is over. Similar kinds differ in when they end,
/// and in what they do without a duration.
/// </summary>
public abstract class SetBuff : BuffBase
{
    protected abstract void Set();
    protected abstract void Unset();

    protected virtual bool IsOver => CountTime() >= durationTime;

    /// <summary>Whether it ends as soon as it has started.</summary>
    protected virtual bool EndsAtOnce => false;

    /// <summary>
    /// Whether it takes back what it has set when it ends. If not, only the buff goes: what it has set stays until the round is
    /// over.
    /// </summary>
    protected virtual bool RevertsAtEnd => true;

    protected sealed override void OnStart()
    {
        Set();
        if (EndsAtOnce) Remove();
    }

    internal override void OnEffect()
    {
        if (IsOver) Remove();
    }

    protected sealed override void OnEnd()
    {
        if (RevertsAtEnd) Unset();
    }
}
