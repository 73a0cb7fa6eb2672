namespace Starstack.Game;

/// <summary>Made-up statistics, for a look at their rows: all cats have the same figures.</summary>
public sealed class SortHeroNum : SortHeroDataPanel
{
    const int Cats = 5;
    const float Dealt = 301100, Healed = 3000, Taken = 3000, HealedShare = 0.4f;

    static readonly DamageData Sample = new()
    {
        heroId = 1101, star = 1,
        allDamageValue = Dealt, atkDamageValue = 0.6f * Dealt, apDamageValue = 0.4f * Dealt,
        treatValue = Healed,
        allSufferDamageValue = Taken, sufferAtkDamageValue = 0.5f * Taken, sufferApDamageValue = 0.5f * Taken,
    };

    protected override void Refresh() => Rows.ShowCells<HeroSortItem, DamageData>(Enumerable.Repeat(Sample, Cats), (row, cat) =>
    {
        row.UpdateUI(cat, Dealt, Healed / HealedShare, Taken);
        row.SetText("dealt/text", $"{Dealt}"); // in full, to see whether it has room
    });
}
