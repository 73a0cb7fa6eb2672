using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A cat that could go on a mission: at home, chosen already, or away on another one.</summary>
public sealed class BountySelectHero : ScreenPart
{
    const int Away = 7456;

    int hero;

    protected override void OnCreated() => Press("btn", () =>
    {
        if (Town.IsAway(hero)) GameHelp.ShowTip(Away, GameHelp.GetItemName(hero));
        else if (Town.IsChosen(hero)) Town.Deselect(hero);
        else Town.Choose(hero);
    });

    public void UpdateUI(int heroId)
    {
        hero = heroId;
        Find<HeroCell>("hero").Show(hero);
        int camp = cat.Get(hero)?.camp ?? 0;
        SetSprite("fits", cat_camp.Get(camp)?.res ?? "");
        SetActive("fits", camp == town_bounty_mission.Get(Town.selectMissionObj.mission_id)?.bonus_camp);
        SetActive("busy", Town.IsAway(hero));
        SetActive("isSelect", Town.IsChosen(hero));
    }
}
