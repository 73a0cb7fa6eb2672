using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Keeps presses that were meant for something else from setting off a button that costs, ends or chooses something. It sits on
/// the button or on its price, and works while that shows.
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
