using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Two pages: doors that bring heroes, and boxes that bring treasures. What a draw brings is shown on other screens, which lie
/// on the same layer and ask this one for the next draw.
/// </summary>
public sealed class CallMainPanel : BasePannel
{
    /// <summary>The pages with their tabs and the features that open them, by <see cref="recruit_type.type_group"/>.</summary>
    static readonly (int Kind, string Tab, string Page, int Opening)[] Pages =
        [(Draws.Heroes, "toggleList/Equitcloth", "callCatHero", Openings.HeroDoors),
            (Draws.Treasures, "toggleList/UpQuality", "shenQi", Openings.TreasureBox)];

    /// <summary>Seconds between attempts to show a draw to a player who has left.</summary>
    const float Patience = 0.5f;

    /// <summary>The page in view, and the one last asked for, at which the screen opens.</summary>
    int shown = Draws.Heroes, asked = Draws.Heroes;

    DoorPage Page => Find<DoorPage>(Pages.First(page => page.Kind == shown).Page);

    protected override void OnCreated()
    {
        Press("closeBtn", OnClose);
        foreach (var page in Pages)
        {
            Tab(page.Tab, () => GameHelp.OpenFunctionPanelConfig(page.Opening, () => Show(page.Kind), () => Show(shown)));
            var (doors, kind) = (Find<DoorPage>(page.Page), page.Kind);
            doors.Carousel.Changed = Refresh;
            Press(page.Page + "/btnTip", () => GameUIManager.Open(UIModule.CallCatProbabilityInfoPanel, kind, layerName));
        }
        // For good, not only while this shows: players who have left before the answer still see what has come.
        EventName.ServerRecruitDrawOne.Hear(Receive);
        EventName.ServerRecruitDrawTen.Hear(Receive);
        Hear([EventName.CallHeroOneLottery, EventName.CallHolyBoxOneLottery], () => Page.Draw(several: false));
        Hear([EventName.CallHeroTenLottery, EventName.CallHolyBoxTenLottery], () => Page.Draw(several: true));
        Hear([EventName.CallLimitRefresh, EventName.CallMainFreeTimeChange, EventName.PropChange, EventName.DiamondChange], Refresh);
        Hear(EventName.PlayerLevelUp, ShowTabs);
        EventName.AnimatorClose.Hear(OnClosed);
    }

    public override void OnInitData(object? datas)
    {
        if (datas is int kind && Pages.Any(page => page.Kind == kind)) asked = kind;
    }

    public override void OnEnable()
    {
        foreach (var page in Pages) Find<DoorPage>(page.Page).Carousel.Fill();
        ShowTabs();
        Show(asked);
    }

    /// <summary>When this screen closes, so do those that lie on it, wherever a jump leads.</summary>
    public override void OnDisable() =>
        GameUIManager.Close(UIModule.CallCatCardPanel, UIModule.CallCatHolyBoxPanel, UIModule.CallLoveHeroPanel,
            UIModule.CallCatProbabilityInfoPanel);

    /// <summary>Offers the next lesson, such as the one about a new hero, once the player has closed this and is home again.</summary>
    void OnClosed(string screen)
    {
        if (screen == Screen.Name) GuideManger.ResetStartTriggerGuide();
    }

    void ShowTabs()
    {
        foreach (var page in Pages) SetActive(page.Tab, GameHelp.ShowFunctionPanelConfig(page.Opening));
    }

    void Show(int kind)
    {
        shown = kind;
        foreach (var page in Pages)
        {
            FindToggle(page.Tab).SetSilently(page.Kind == kind);
            SetActive(page.Page, page.Kind == kind);
        }
        Refresh();
    }

    void Refresh()
    {
        Page.Refresh();
        Find<Purse>("purse").Show(Goods.Gold, Goods.Diamonds, Page.Door.one_item.At(0, 0));
        DoorPage.ShowBadges();
    }

    /// <summary>Receives a draw. The player already has what it brought: the screens only show it.</summary>
    void Receive(DrawResult result)
    {
        Player.unseenDraw = result;
        ShowResult();
    }

    /// <summary>Shows the draw here, or wherever at home the player is now. Fights, lessons and announcements come first.</summary>
    void ShowResult()
    {
        if (Player.unseenDraw is not { } result) return;
        // While this screen closes, it would take the cards along.
        if (isEnable ? IsClosing : !IsAtLeisure)
        {
            GameTimerManager.instance.DoTimer(Patience, _ => ShowResult());
            return;
        }
        Player.unseenDraw = null;
        if (isEnable) Refresh();
        GameUIManager.Open(
            recruit_type.Get(result.Door)?.type_group == Draws.Heroes ? UIModule.CallCatCardPanel : UIModule.CallCatHolyBoxPanel,
            result with
            {
                SkipsShow = PlayerPrefsDataManger.Instance.UserPlayerPrefsData.IsSkipHeroRecruitmentAnimation,
                IsLast = !isEnable || Page.Door.id != result.Door,
            }, isEnable ? layerName : UIManager.instance.InFront(Screen.Layer));
    }

    /// <summary>
    /// Whether the player is home and free to watch the cards. The lesson about the doors may run, as it waits for them itself.
    /// </summary>
    static bool IsAtLeisure => GameUIManager.isVisible(UIModule.MainTabBarPanel) && State.openFunctionIdList.Count == 0
        && GuideManger.Step is null or { con_id: LessonAct.Summon };
}
