namespace Starstack.Game;

/// <summary>A place among the cats of a mission.</summary>
public sealed class BoundHeroSlot : ScreenPart
{
    public Action? Chosen { get; set; }

    protected override void OnCreated() => Press("btn", () => Chosen?.Invoke());

    /// <param name="hero">0 for none.</param>
    public void UpdateUI(int hero, bool selected)
    {
        SetActive("hero", hero != 0);
        SetActive("free", hero == 0);
        SetActive("isSelect", selected);
        if (hero != 0) Find<HeroCell>("hero").Show(hero);
    }
}
