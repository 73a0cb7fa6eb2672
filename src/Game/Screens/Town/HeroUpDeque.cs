using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cat that could live in a house: what it would add, and where it lives now.</summary>
public sealed class HeroUpDeque : ScreenPart
{
    int hero, building, place;

    protected override void OnCreated()
    {
        Press("downBtn", () => Town.MoveOut(Town.HomeOf(hero)!));
        Press(["changeBtn", "upBtn"], () => Town.MoveIn(hero, building, place));
    }

    public void Show(int heroId, int buildingId, int position)
    {
        (hero, building, place) = (heroId, buildingId, position);
        Find<HeroCell>("hero").Show(hero);
        SetText("heroNameText", GameHelp.GetItemName(hero));
        SetText("addNumNameText", BuildHeroSlot.Help(hero));
        var home = Town.HomeOf(hero);
        SetText("buildText", home == null ? "" : Text(town.Get(home.building_id)?.name_id ?? 0));
        bool here = home != null && home == Town.PostAt(building, place);
        SetActive("downBtn", here);
        SetActive("changeBtn", home != null && !here);
        SetActive("upBtn", home == null);
    }
}
