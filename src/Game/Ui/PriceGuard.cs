using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Sits on the price of a button, or on one that ends or chooses something: while it shows, a press meant for something else
/// doesn't set it off.
/// </summary>
public sealed class PriceGuard : Component
{
    protected override void OnShown() => Guard(true);
    protected override void OnHidden() => Guard(false);

    void Guard(bool careful)
    {
        if (Object.GetInParents<Button>() is { } button) button.Careful = careful;
    }
}
