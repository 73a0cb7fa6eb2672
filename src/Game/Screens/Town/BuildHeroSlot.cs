using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place for a cat: taken, free, or closed until the house has grown.</summary>
public sealed class BuildHeroSlot : ScreenPart
{
    town house = null!;
    int place;

    public Action? Chosen { get; set; }

    bool Open => TownBuildings.HasPlace(house, place, Town.LevelOf(house.id));

    protected override void OnCreated() => Press("btnOpenSkill", SelectHeroSlot);

    public void UpdateUI(town at, int position, bool selected)
    {
        (house, place) = (at, position);
        var post = Town.PostAt(house.id, place);
        SetActive("hero", post != null);
        SetActive("free", Open && post == null);
        SetActive("locked", !Open);
        SetActive("isSelect", selected);
        SetText("locked/lockLevelText", LangageContent.Level(house.garrison_levels[place - 1]));
        if (post == null) return;
        Find<HeroCell>("hero").Show(post.hero_id);
        SetText("hero/tag-green/addText", Help(post.hero_id));
    }

    /// <summary>What a cat adds to the house where it lives.</summary>
    public static string Help(int heroId) => $"{GameHelp.RoundToTwoDecimals(GameHelp.GetSingleCatResearchEfficiency(heroId) * 100)}%";

    void SelectHeroSlot()
    {
        if (Open) Chosen?.Invoke();
        else GameHelp.ShowTip(TownTexts.NeedsBuilding, Text(house.name_id), house.garrison_levels[place - 1]);
    }
}
