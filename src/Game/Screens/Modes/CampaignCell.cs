using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An entry on the page of side modes: the player's progress there, and the tries left.</summary>
public sealed class CampaignCell : ScreenPart
{
    const int Level = 2023, Trail = 7193;

    campaign_ui mode = null!;

    protected override void OnCreated()
    {
        Press(["openBtn", "locked"], SwitchLevelPanel);
        Press("battleTicketBtn", switchBuyType);
    }

    public void UpdateCell(campaign_ui row)
    {
        mode = row;
        bool isOpen = GameHelp.IsOpenFunctionPanelConfig(row.function_id);
        SetSprite("imgbg", row.icon1);
        Say("txtTitle", row.name_id);
        SetText("txtLevel", Reached);
        FindGo("prizes").ShowItems(row.reward_pre[0].Select(id => new itemInfo(id, 0)));
        SetActive("locked", !isOpen);
        SetActive("openBtn", isOpen);
        SetActive("count", isOpen);
        if (!isOpen && function_open.Get(row.function_id) is { } opening) SetText("locked/txtLock", GameHelp.RequirementText(opening));

        SetIcon("count/icon", row.ticket);
        SetText("count/text",
            TicketOffer.LeftOf(TowerData.Instance.Tries(row.function_id), gameplay_manage.Get(row.function_id)?.ticket_limit ?? 0));
        // The arena sells its tickets inside.
        SetActive("battleTicketBtn", isOpen && row.function_id != Openings.Arena && TicketOffer.Of(row.function_id).IsOpen);
        Find<RedDotUI>("openBtn/dot").SetPath(TowerData.CampaignBadges[row.function_id]);
    }

    /// <summary>The player's progress.</summary>
    string Reached => mode.function_id switch
    {
        Openings.Tower => FloorPlan.NameOf(TowerData.Instance.currentIndexTower),
        Openings.Trials => Text(Level, temple_trials.Get(Player.templeTrialsInfo.GetCurLevelId())?.level ?? 0),
        Openings.Expedition => Text(Trail, Walk.TrailAhead),
        Openings.Arena => "",
        _ => Text(Level, Player.NextCopy(mode.level_type)?.difficulty ?? 0),
    };

    void SwitchLevelPanel()
    {
        // A walk that has begun can always be continued.
        if (mode.function_id == Openings.Expedition && Walk is { catfood: < 1, state: 0 }
            && GameHelp.IsOpenFunctionPanelConfig(mode.function_id))
        {
            GameHelp.ShowPropLanguageTip(mode.ticket);
            return;
        }
        GameHelp.OpenFunctionPanelConfig(mode.function_id, () =>
        {
            var (screen, data) = mode.function_id switch
            {
                Openings.Tower => (UIModule.TowerPanel, null),
                Openings.Trials => (UIModule.EnterLevelReadyPanel, LevelType.temple),
                Openings.Expedition => (UIModule.LevelExpeditionReadyPannel, null),
                Openings.Arena => (UIModule.MainArenaPanel, null),
                _ => (UIModule.HeroRewardCopyLevelPanelUI, (object?)mode.level_type),
            };
            GameUIManager.Open(screen, data);
        });
    }

    void switchBuyType() => TicketOffer.Ask(mode.function_id);
}
