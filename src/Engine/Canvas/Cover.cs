namespace Starstack.Engine;

/// <summary>
/// What lies behind a window and closes it. The second half of a double click was meant for what lay there before, and would close
/// a window that nobody has seen yet.
/// </summary>
public sealed class Cover : Button
{
    public override void OnClicked(PointerPress press)
    {
        if (!press.IsSecond) base.OnClicked(press);
    }
}
