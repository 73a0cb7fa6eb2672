using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The cats chosen for a mission: the word "goers" of the templates.</summary>
public sealed class BoundHeroSlotContent : ScreenPart
{
    /// <summary>Called when a place is pressed.</summary>
    public Action<int>? Chosen { get; set; }

    /// <param name="selected">The place that is framed, from 1.</param>
    public void UptateUI(int selected = 0) => Object.ShowCells<BoundHeroSlot, int>(Enumerable.Range(1, Bounties.Places), (slot, place) =>
    {
        slot.UpdateUI(Town.ChosenAt(place), place == selected);
        slot.Chosen = () => Chosen?.Invoke(place);
    });
}
