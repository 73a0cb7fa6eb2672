using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A place for a cat in a house, counted from 1.</summary>
public sealed record OpenBuildData(int BuildingId, int SlotPos);

/// <summary>Who lives in a house, and who could.</summary>
public sealed class BuildHeroPanel : BasePannel<OpenBuildData>
{
    List<int> heroes = [];
    int place;

    /// <summary>Whether the place was free when it was last shown.</summary>
    bool isFree;
    UICircularScrollView list = null!;
    BuildHeroPanelContent posts = null!;
    Toggle showsAll = null!;

    int Tenant => Town.PostAt(Data.BuildingId, place)?.hero_id ?? 0;

    protected override void OnCreated()
    {
        Press(["bgBlack", "go/closeBtn"], OnClose);
        Find<Purse>("purse").goods = [Goods.Gold, Goods.Stone, Goods.Diamonds];
        showsAll = FindToggle("go/allToggles/changeToggle");
        showsAll.Changed.Add(_ => Refresh());
        posts = Find<BuildHeroPanelContent>("go/heroContent");
        posts.Chosen = chosen =>
        {
            place = chosen;
            Refresh();
        };
        list = FindUICircularScrollView("go/taskList");
        list.Init<HeroUpDeque>((cell, i) => cell.Show(heroes[i], Data.BuildingId, place));
        Hear(EventName.ReshBuildHeroPanelList, () =>
        {
            // The next cat gets another place in this house, if one is free.
            if (isFree && Tenant != 0)
                place = Town.FreePosts(town.Get(Data.BuildingId)!, Town.LevelOf(Data.BuildingId)).FirstOrDefault(place);
            Refresh();
        });
    }

    public override void OnEnable()
    {
        place = Data.SlotPos;
        showsAll.IsOn = true;
        list.ResetContentRect();
        Refresh();
    }

    public override void OnDisable() => EventName.ReshAddBuildText.Raise();

    /// <summary>
    /// Lists the cats: first the one on this place, then those that help most. For an empty house, the list of all cats isn't
    /// sorted.
    /// </summary>
    void Refresh()
    {
        posts.UpdateUI(Data.BuildingId, place);
        int tenant = Tenant;
        isFree = tenant == 0;
        bool keepsOrder = showsAll.IsOn && Town.GetHeroUpBuildSlots(Data.BuildingId) is not { Count: > 0 };
        heroes = [.. TownDataManger.OwnHeroes().Where(id => showsAll.IsOn || id == tenant || Town.HomeOf(id) == null)
            .OrderByDescending(id => id == tenant).ThenByDescending(id => keepsOrder ? 0 : GameHelp.GetSingleCatResearchEfficiency(id))];
        list.ShowList(heroes.Count);
        SetActive("go/nobody", heroes.Count == 0);
    }
}
