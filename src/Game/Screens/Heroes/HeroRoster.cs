using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The heroes of the roster's list: first those that the player has and that aren't in the line-up in view, then those still
/// missing. A swap doesn't sort them again: the hero that leaves the line-up takes the place of the one that joins it.
/// </summary>
public sealed class HeroRoster
{
    readonly List<cat> owned = [], absent = [];

    /// <summary>Sorts by quality first, or else by level.</summary>
    public bool ByQuality { get; set; }

    /// <summary>Shows one career only; 0 for all.</summary>
    public int Career { get; set; }

    /// <summary>What the list shows.</summary>
    public List<cat> Shown { get; private set; } = [];

    /// <summary>Whether a hero is listed as missing.</summary>
    public bool ListsAsMissing(int heroId) => absent.Exists(row => row.id == heroId);

    /// <summary>Reads all heroes again.</summary>
    public void Fill(IReadOnlyList<int> lineUp)
    {
        var all = cat.All.Where(row => row.IsOwnable).ToLookup(row => Player.GetCatData(row.id) != null);
        owned.Clear();
        owned.AddRange(all[true].Where(row => !lineUp.Contains(row.id)));
        absent.Clear();
        absent.AddRange(all[false].OrderBy(row => row.quality));
        Sort();
    }

    public void Sort()
    {
        var sorted = owned.OrderByDescending(row => ByQuality ? Of(row).quality : Of(row).lv)
            .ThenByDescending(row => ByQuality ? Of(row).lv : Of(row).quality)
            .ThenByDescending(row => row.id).ToList();
        owned.Clear();
        owned.AddRange(sorted);
        Refresh();
    }

    /// <summary>Updates the list after a hero has joined the line-up in place of another; 0 for none.</summary>
    public void Swap(int joined, int left)
    {
        int place = owned.FindIndex(row => row.id == joined);
        if (place >= 0) owned.RemoveAt(place);
        if (cat.Get(left) is { } back) owned.Insert(Math.Max(0, place), back);
        Refresh();
    }

    public void Refresh() => Shown = [.. owned.Concat(absent).Where(row => Career == 0 || row.type == Career)];

    static NetHeroBaseInfo Of(cat row) => Player.Hero(row.id)!;
}
