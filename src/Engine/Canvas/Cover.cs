namespace Starstack.Engine;

/// <summary>
/// What lies behind a window, darkens the rest and closes it: a part of the one <see cref="Veil"/>. The second half of a double click
/// was meant for what lay there before, and would close a window that nobody has seen yet.
/// </summary>
public sealed class Cover : Button
{
    Group looks = null!;

    /// <summary>How far it has come since it shows, from 0 to 1.</summary>
    internal float Share { get; set; }

    /// <summary>How much of its picture is seen, which is less than its share while others make it dark enough.</summary>
    internal float Alpha
    {
        get => looks.Alpha;
        set => looks.Alpha = value;
    }

    /// <summary>That of the canvas on which its whole screen shows.</summary>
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

    /// <summary>Its screen shows already and now comes before the others: so does its dark.</summary>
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
        // While its screen is being made it lies on none, and nobody sees it.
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
