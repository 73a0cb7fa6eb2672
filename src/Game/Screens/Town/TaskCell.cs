using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A mission on the notice board: what it asks and brings, or who is away for it and for how much longer.</summary>
public sealed class TaskCell : ScreenPart
{
    MissionObj mission = new();

    protected override void OnCreated()
    {
        Object.GetOrAdd<Button>().Clicked.Add(() =>
        {
            if (TownDataManger.StateOf(mission) == BountyType.BountInit) GameUIManager.Open(UIModule.BountyDetailHeroPanel, mission);
        });
        Press("away/finishBtn", () => GameUIManager.Open(UIModule.ImmediatelyFinshBountyTask, mission));
        Press("back/takeBtn", () => TownDataManger.TakeReward(mission));
    }

    public void UptateUI(MissionObj shown)
    {
        mission = shown;
        if (town_bounty_mission.Get(mission.mission_id) is not { } row) return;
        var state = TownDataManger.StateOf(mission);
        UIUtils.SetSprite(Object.Get<Image>()!, state == BountyType.BountyCanCollectReward ? "row-current" : "row");
        Object.Get<BountyTerms>()!.Show(row);
        FindGo("rewards").ShowItems(Bounties.Reward(TableSet.Current, row, mission.hero_list).Take(2));
        SetActive("terms", state == BountyType.BountInit);
        SetActive("cats", state is BountyType.BountyIng or BountyType.BountyCanCollectReward);
        SetActive("away", state == BountyType.BountyIng);
        SetActive("back", state == BountyType.BountyCanCollectReward);
        SetActive("taken", state == BountyType.BountyFinsh);
        FindGo("cats").ShowHeroes(mission.hero_list);
        long left = TownDataManger.SecondsLeft(mission);
        SetText("away/progress/text", GameHelp.FormatSecondsToHMSRounded(left));
        FindImage("away/progress/fill").FillAmount = 1 - (float)left / row.need_time;
    }
}
