using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The places for cats in a building: the word "posts" of the templates.</summary>
public sealed class BuildHeroPanelContent : ScreenPart
{
    /// <summary>Called when an open place is pressed.</summary>
    public Action<int>? Chosen { get; set; }

    /// <param name="selected">The place that is framed, from 1.</param>
    public void UpdateUI(int buildingId, int selected = 0)
    {
        if (town.Get(buildingId) is not { } house) return;
        Object.ShowCells<BuildHeroSlot, int>(Enumerable.Range(1, house.garrison_levels.Length), (slot, place) =>
        {
            slot.UpdateUI(house, place, place == selected);
            slot.Chosen = () => Chosen?.Invoke(place);
        });
    }
}
