namespace Starstack.Engine;

/// <summary>
/// Lies behind a window and darkens everything below. The <see cref="Veil"/> divides the dark among all covers. Most screens close
/// when their cover is clicked, so it ignores the second half of a double click: that would close a window the player hasn't seen yet.
/// </summary>
public sealed class Cover : Button
{
    Group looks = null!;

    /// <summary>How far the cover has faded in, from 0 to 1.</summary>
    internal float Share { get; set; }

    /// <summary>How much of its dark shows; less than <see cref="Share"/> while other covers make it dark enough.</summary>
    internal float Alpha
    {
        get => looks.Alpha;
        set => looks.Alpha = value;
    }

    /// <summary>The order of the canvas that holds its whole screen.</summary>
    internal int Order { get; private set; }

    public override void OnClicked(PointerPress press)
    {
        if (!press.IsSecond) base.OnClicked(press);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        looks = Object.GetOrAdd<Group>();
        looks.Stays = true;
    }

    /// <summary>Moves the cover to the front together with its screen, which is already shown.</summary>
    public void ComeToFront()
    {
        if (!Object.Shown) return;
        Object.Stage.Veil.Remove(this);
        OnShown();
    }

    protected override void OnShown()
    {
        Canvas? canvas = null;
        for (var node = Object; node != null; node = node.Parent) canvas = node.Get<Canvas>() ?? canvas;
        // A screen still being built is on no canvas and can't be seen.
        if (canvas == null) return;
        Order = canvas.Order;
        Object.Stage.Veil.Add(this);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        Object.Stage.Veil.Remove(this);
    }
}
