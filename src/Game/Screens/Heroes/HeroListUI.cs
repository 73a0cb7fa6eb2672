using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The page of heroes: the line-up above, and the list of all other cats below. This file: the list, its order and its careers. The
/// line-ups, the tapped card and the buttons to other pages have files of their own.
/// </summary>
public sealed partial class HeroListUI : BasePannel
{
    const int ByLevel = 3214, ByQuality = 3211;

    readonly HeroRoster roster = new();

    /// <summary>Heroes that can be made stronger: worked out once, not each time a card comes into view.</summary>
    readonly HashSet<int> rising = [];
    CareerTabs careers = null!;
    UICircularScrollView list = null!;
    ScrollArea scroll = null!;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("ScrollViewParent1/ScrollView");
        scroll = Find<ScrollArea>("ScrollViewParent1/ScrollView");
        list.Init<DragPause>((card, i) =>
        {
            card.Tapped = OnCard;
            int heroId = roster.Shown[i].id;
            card.UpdateUI(heroId, rising.Contains(heroId));
        });
        careers = Find<CareerTabs>("heroPanel/professionSwith/careers");
        careers.Chosen = ChooseCareer;
        Press("heroPanel/professionSwith/levelBtn", ChangeSort);
        BuildPages();
        BuildQueues();
        BuildChoice();
        Hear(EventName.ListAddCat, hero =>
        {
            if (roster.ListsAsMissing(hero)) RefeshList();
        });
    }

    public override void OnEnable()
    {
        ShowPages();
        Find<PlayerInfoItem>("heroTopEdit").UpdateUI();
        careers.Reset();
        ShowQueues();
        (roster.ByQuality, roster.Career) = (false, 0);
        roster.Fill(HeroQueues.Current);
        ShowList(fromTop: true);
    }

    public override void OnDisable() => PutBack();

    /// <summary>Sorts the list again when something about the heroes has changed.</summary>
    public void RefeshList()
    {
        GameHelp.AllCatRedPointCal();
        ShowSlots();
        roster.Fill(HeroQueues.Current);
        ShowList();
    }

    void ShowList(bool fromTop = false)
    {
        PutBack();
        rising.Clear();
        foreach (var hero in roster.Shown)
            if (GameHelp.CanHeroRise(hero.id)) rising.Add(hero.id);
        if (fromTop) list.ResetContentRect();
        list.ShowListKeepPosition(roster.Shown.Count);
        Say("heroPanel/professionSwith/levelBtn/levelText", roster.ByQuality ? ByQuality : ByLevel);
    }

    void ChangeSort()
    {
        roster.ByQuality = !roster.ByQuality;
        roster.Sort();
        ShowList();
    }

    void ChooseCareer(int career)
    {
        roster.Career = career;
        roster.Refresh();
        ShowList(fromTop: true);
    }
}
