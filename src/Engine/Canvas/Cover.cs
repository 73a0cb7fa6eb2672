namespace Starstack.Engine;

/// <summary>
/// What lies behind a window and closes it. At first it hears no press: the second half of a double click was meant for what lay
/// there before, and would close a window that nobody has seen yet.
/// </summary>
public sealed class Cover : Button
{
    /// <summary>Seconds.</summary>
    public const double Deaf = 0.25;

    double shownAt;

    double Now => Object.Stage.Clock.RealTime;

    public override void OnClicked(PointerPress press)
    {
        if (Now >= shownAt + Deaf) base.OnClicked(press);
    }

    protected override void OnShown() => shownAt = Now;
}
