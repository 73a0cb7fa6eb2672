using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The way into the expedition: who walks, and what can be found. During a run it leads back to the walk, or gives it up.
/// </summary>
public sealed class LevelExpeditionReadyPannel : ModeEntryPanel
{
    const int Title = 7101, Trail = 7103;

    protected override int Mode => Openings.Expedition;

    protected override bool ServerAgreesFirst => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Setting out is free; food is spent on the way.
        foreach (var part in (string[])["icon", "text"]) SetActive($"entry/fightBtn/pay/{part}", false);
        Press("away/goHomeBtn", () =>
        {
            LockButtons(true);
            Net.SnedExpeditionGiveup();
        });
        Press("away/walkOnBtn", LevelExpeditionManage.instance.OnEnterHorizontalLevel);
        // Players who have gone elsewhere meanwhile, or opened something in front of this, stay there. The run waits for them.
        Hear(EventName.ExpeditionStart, () =>
        {
            if (!IsClosing && UIManager.instance.InFront(layerName) == layerName) LevelExpeditionManage.instance.OnEnterHorizontalLevel();
        });
        Hear(EventName.MaincopyExpeditionRefresh, OnEnable);
        Hear(EventName.ExpeditionUpdateCatfood, ShowPrice);
        HearRefused<ExpeditionStar>(_ => LockButtons(false));
        HearRefused(Protocol.Expedition.GetExpeditionGiveup(), () => LockButtons(false));
    }

    protected override void Refresh()
    {
        bool isAway = Walk.state != LevelExpeditionParam.NoRun;
        Say("entry/title", Title);
        SetText("entry/level", $"{Text(Trail)}{Walk.TrailAhead}");
        ShowPrizes((expedition.Get(Walk.TrailAhead)?.reward_content ?? []).Select(id => new Prize(new(id, 1))));
        SetActive("away", isAway);
        SetActive("entry/fightBtn", !isAway);
        SetActive("entry/lineUps/numbers", !isAway);
        if (isAway) Find<LineUpView>("entry/lineUps").Show([[.. Walk.hero_position_obj_list.Select(hero => hero.id)]], 0);
        LockButtons(false);
    }

    protected override void Enter()
    {
        LockButtons(true);
        Net.SnedExpeditionStart(LineUp + 1);
    }

    /// <summary>Locks the buttons until the server has answered.</summary>
    void LockButtons(bool waits) =>
        FindButton("entry/fightBtn").Interactable = FindButton("away/goHomeBtn").Interactable =
            FindButton("away/walkOnBtn").Interactable = !waits;
}
