using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A mission that can be started: what it brings, and who goes.</summary>
public sealed class BountyDetailHeroPanel : BasePannel<MissionObj>
{
    const int MoreCats = 7453;

    /// <summary>If there are more rewards than this, they scroll.</summary>
    const int InLine = 5;

    protected override void OnCreated()
    {
        Press("blackBg", Leave);
        Press("Root/fireBtn", () =>
        {
            if (Town.StartTask()) OnClose();
        });
        BountyHallPanel.ShowNotes(Find<Purse>("purse"), ofBothKinds: true);
        Find<BoundHeroSlotContent>("Root/heroBg").Chosen = place =>
        {
            Town.BoundSelectPos = place;
            GameUIManager.Open(UIModule.BountyHeroPanel);
        };
        Hear([EventName.UpdataBountyHero, EventName.PropChange], Refresh);
    }

    public override void OnEnable()
    {
        Town.selectMissionObj = Data;
        Refresh();
    }

    void Refresh()
    {
        if (town_bounty_mission.Get(Data.mission_id) is not { } row) return;
        Find<BountyTerms>("Root/taskCell").Show(row);
        ShowRewards(Bounties.Reward(TableSet.Current, row, Data.heroPoslist.Select(entry => entry.key)));
        Find<BoundHeroSlotContent>("Root/heroBg").UptateUI();
        Find<CostCell>("Root/fireBtn/price").Show(new(Bounties.Paper, 1));
        Say("Root/bonus/cats", MoreCats, Percent(Bounties.HeroRate));
        SetSprite("Root/bonus/camp", cat_camp.Get(row.bonus_camp)?.res ?? "");
        SetText("Root/bonus/ofCamp", $"+{Percent(Bounties.CampRate)}%");

        static int Percent(int rule) => sundry.Number(rule) / 100;
    }

    void ShowRewards(List<itemInfo> rewards)
    {
        bool scrolls = rewards.Count > InLine;
        SetActive("Root/rewards", !scrolls);
        SetActive("Root/rewardScrollView", scrolls);
        FindGo(scrolls ? "Root/rewardScrollView/Viewport/Content" : "Root/rewards").ShowItems(rewards);
    }

    /// <summary>Closes the screen. If cats have been chosen, asks first.</summary>
    void Leave()
    {
        if (Data.heroPoslist.Count == 0) OnClose();
        else GameUIManager.Open(UIModule.BountyClearHeroTiplPannel);
    }
}
