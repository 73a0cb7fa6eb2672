using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Sits on the price of a button, or on one that ends or chooses something: while it shows, nobody does that by a press that was
/// meant for something else.
/// </summary>
public sealed class PriceGuard : Component
{
    protected override void OnShown() => Guard(true);
    protected override void OnHidden() => Guard(false);

    void Guard(bool careful)
    {
        if (Object.GetAbove<Button>() is { } button) button.Careful = careful;
    }
}
