namespace Starstack.Game;

/// <summary>Chooses who goes on a mission.</summary>
public sealed class BountyHeroPanel : BasePannel
{
    List<int> heroes = [];
    int career;
    UICircularScrollView list = null!;
    BoundHeroSlotContent places = null!;

    protected override void OnCreated()
    {
        Press(["blackBg", "Root/SureBtn"], OnClose);
        Press("Root/fireBtn", Town.FireHero);
        BountyHallPanel.ShowNotes(Find<Purse>("purse"), ofBothKinds: true);
        places = Find<BoundHeroSlotContent>("Root/heroBg");
        places.Chosen = Press;
        list = FindUICircularScrollView("Root/list");
        list.Init<BountySelectHero>((cell, i) => cell.UpdateUI(heroes[i]));
        Find<CareerTabs>("Root/careers").Chosen = SortHeroCard;
        Hear(EventName.UpdataBountyHero, Refresh);
    }

    public override void OnEnable()
    {
        Find<CareerTabs>("Root/careers").Reset();
        SortHeroCard(0);
    }

    void SortHeroCard(int chosen)
    {
        career = chosen;
        list.ResetContentRect();
        Refresh();
    }

    void Refresh()
    {
        places.UptateUI(Town.BoundSelectPos);
        heroes = [.. TownDataManger.OwnHeroes(career)];
        list.ShowList(heroes.Count);
    }

    /// <summary>Frames a place at the first press, and empties it at the second.</summary>
    void Press(int place)
    {
        if (Town.BoundSelectPos == place && Town.ChosenAt(place) is not 0 and var hero) Town.Deselect(hero);
        else
        {
            Town.BoundSelectPos = place;
            Refresh();
        }
    }
}
