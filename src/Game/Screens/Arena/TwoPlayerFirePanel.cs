using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The bar above a match: both players with their line-ups' health, the time, and the button that begins it.</summary>
public sealed class TwoPlayerFirePanel : BasePannel
{
    protected override void OnCreated()
    {
        Press("minFightBtn", () =>
        {
            SetActive("minFightBtn", false);
            PvpLevelManager.Match?.Start();
        });
        Press("pauseBtn", PauseEndUI.Pause);
        Press("btnDamageInfo", () =>
        {
            EventName.closeFireWeapen.Raise();
            GameUIManager.Open(UIModule.SortHeroDataPanel);
        });
        Press("addSpeed", () => GameHelp.OpenFunctionPanelConfig(Openings.Speed, () =>
        {
            bool on = State.GetAddSpeed(LevelType.pvp) < 1;
            State.SetAddSpeedStatus(on, on ? 1 : 0, LevelType.pvp);
            ShowSpeed();
        }));
        Hear(EventName.PvpLvlRoundEnd, () =>
        {
            ShowBar(false);
            // Time may have run out during a pause.
            GameUIManager.Close(UIModule.PauseEndUI);
        });
        Every(0.1, ShowMatch);
    }

    public override void OnEnable()
    {
        var rival = Arena.NetArenaFightRoleInfo.fight_role_info.fight_role_base_info;
        Show("myPlayer", Player.roleInfo.head_id, Player.PlayerName, (long)NumberExtensions.Round(Town.firecurrentTotalNum));
        Show("otherPlayer", rival.head_id, rival.name, rival.hero_queue_power);
        SetActive("minFightBtn", true);
        ShowBar(true);
        ShowSpeed();
        ShowMatch();
    }

    /// <summary>Hides the bar when the match ends, as its result may take a while. The grass that covers the shelf stays.</summary>
    void ShowBar(bool show) => UIUtils.SetAlpha(Object.Get<Group>()!, show);

    void Show(string side, int head, string name, long power)
    {
        Find<AvatarCell>($"{side}/heroIcon").Show(head);
        SetText($"{side}/Name", name);
        SetText($"{side}/FireBG/text", power.ToFormattedString());
    }

    void ShowSpeed() => SetSprite("addSpeed/icon", State.GetAddSpeed(LevelType.pvp) > 0 ? "speed-2" : "speed-1");

    void ShowMatch()
    {
        SetText("timeText", GameHelp.FormatToMinuteSecond(PvpLevelManager.Match?.SecondsLeft ?? 0));
        FindImage("myPlayer/Slider/fill").FillAmount = PvpLevelManager.Match?.HealthShare(CampType.Player) ?? 1;
        FindImage("otherPlayer/Slider/fill").FillAmount = PvpLevelManager.Match?.HealthShare(CampType.Enemy) ?? 1;
    }
}
