using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The five tabs below the home screen. Choosing one closes the page of the previous one and opens its own.</summary>
public sealed class MainTabBarPanel : BasePannel
{
    const int HeroesTab = 102, HomeTab = 103, TownTab = 105;
    public const int HomePosition = 2;
    const int SideModesPosition = 3;
    const int Research = 4015;

    const float _normalSize = 190, _enlargedSize = 284, _spacing = 7.9f;
    static readonly Vector2 _startPosition = new(-536.5f, -16);

    /// <summary>For each tab, the event that opens its page (true) and closes it (false).</summary>
    static readonly Dictionary<int, Event<bool>> _eventNameList = new()
    {
        [101] = EventName.UIOpenShopPanel, [HeroesTab] = EventName.UIHeroCardList, [HomeTab] = EventName.UIMainCity,
        [104] = EventName.OpenCopyPanel, [TownTab] = EventName.OpenTemplePanel,
    };

    MainTabBarItem[] _mainTabBarItems = [];
    int _enlargedIndex;
    Event<bool> _currentEventName = EventName.UIMainCity;
    Group heroListBg = null!, mainBg = null!;
    bool _isFirstOpen;

    /// <summary>The tab in front, from 0; -1 while the bar is hidden.</summary>
    public static int Position => GameUIManager.Get<MainTabBarPanel>() is { isEnable: true } bar ? bar._enlargedIndex : -1;

    int selectMainTableId => _mainTabBarItems[_enlargedIndex].functionEntranceId;

    protected override void OnCreated()
    {
        heroListBg = FindCanvasGroup("downSelect/heroListBg");
        mainBg = FindCanvasGroup("downSelect/mainBg");
        var tabs = FindGo("downSelect").GetAllInChildren<MainTabBarItem>().ToDictionary(tab => tab.functionEntranceId);
        _mainTabBarItems =
            [.. State.SortFunctionEntrances.Where(row => row.area == 1 && tabs.ContainsKey(row.id)).Select(row => tabs[row.id])];
        EventName.MainTabBarSelect.Hear(OnMainTabBarSelect);
        EventName.MainTabBarSelectId.Hear(OnMainTabBarSelectId);
        EventName.MainTabBarClose.Hear(Hide);
        EventName.FunctionOpen.Hear(OnFunctionOpen);
        Hear(EventName.SetAddTicks, TowerData.Instance.CalRedPointCamp);
    }

    public override void OnEnable()
    {
        _enlargedIndex = HomePosition;
        SetUpManger.instance.iSFirstChangeMainLevelTimer = true;
        State.levelBoxRewardTipState.Clear();
        // No lesson for players who are led on from here at once.
        if (!State.isResumeLevel && !Levels.plan.IsSideMode && State.failSelectGrowthModuleType == GrowthModuleType.None)
            GuideManger.ResetStartTriggerGuide();
        CountBadges();
        for (int i = 0; i < _mainTabBarItems.Length; i++) _mainTabBarItems[i].UpdateUI(i);
        ShowHome();
        ReturnFromLevel();
        OfferSignIn();
    }

    static void CountBadges()
    {
        Player.ShowNewPortraits();
        Town.CalRedPPointThrousandDraw();
        Town.CalRedPrivilegePanel();
        TowerData.Instance.CalRedPointCamp();
        GameHelp.AllCatRedPointCal();
        Town.MainCityRootRedFirst();
    }

    /// <summary>Opens the page of the home tab, where the bar always starts. There is no other page to close.</summary>
    void ShowHome()
    {
        _currentEventName = _eventNameList[HomeTab];
        _currentEventName.Raise(true);
        UpdateUI();
    }

    /// <summary>Leads on to where the player came from, or to what they chose to improve after a defeat.</summary>
    void ReturnFromLevel()
    {
        var improve = State.failSelectGrowthModuleType;
        State.failSelectGrowthModuleType = GrowthModuleType.None;
        switch (improve)
        {
            case GrowthModuleType.CatCultivation: OnMainTabBarSelectId(HeroesTab); break;
            case GrowthModuleType.EquipmentEnhancement:
                OnMainTabBarSelectId(HeroesTab);
                OpenGear();
                break;
            case GrowthModuleType.ResearchInstituteDevelopment:
                OnMainTabBarSelectId(TownTab);
                GameHelp.JumpOpenPanel(Research, UILayerConfig.UITaskLayer);
                break;
            default: ReturnToMode(Levels.plan); break;
        }
    }

    static void ReturnToMode(LevelPlan played)
    {
        if (!played.IsSideMode) return;
        EventName.MainTabBarSelect.Raise(SideModesPosition);
        foreach (var screen in played.From) GameUIManager.Open(screen);
    }

    /// <summary>
    /// After a defeat, opens gear that one of the heroes could put on. If there is none, opens a piece that they wear: if possible
    /// one that can be improved, the strongest hero's first.
    /// </summary>
    static void OpenGear()
    {
        if (Levels.catList.Exists(GameHelp.CanHeroEquipment))
        {
            GameHelp.OpenEquipment(Levels.catList);
            return;
        }
        var owned = State.fightCatIds.Where(id => Player.GetCatData(id) != null).ToArray();
        var strongest = owned.OrderByDescending(id => Player.Hero(id)!.lv);
        var worn = from hero in strongest
                   from slot in Enum.GetValues<EquipmentType>()
                   let piece = Player.Worn(hero, (int)slot)
                   where piece != null
                   orderby GameHelp.CanEnhanceEquipment(piece.uid) descending
                   select new HeroEquipInfoPanel.OpenData(piece.uid, slot, hero, IsShow: false, piece.id);
        var shown = worn.FirstOrDefault();
        GameUIManager.Open(UIModule.HeroUpGradeUI,
            new HeroUpGradeUI.OpenData(shown?.HeroId ?? strongest.Concat(State.fightCatIds).FirstOrDefault(),
                [.. owned.Select(id => cat.Get(id)!)], IsPreview: false));
        // Beginners come here, too, and are told when gear opens.
        GameHelp.OpenFunctionPanelConfig(Openings.Equipment, () =>
        {
            if (shown != null) GameUIManager.Open(UIModule.HeroEquipInfoPanel, shown);
        });
    }

    /// <summary>Offers sign-in gifts, once per run. New features come first, and so does a page that the player is led on to.</summary>
    void OfferSignIn()
    {
        if (_isFirstOpen || State.openFunctionIdList.Count > 0 || _enlargedIndex != HomePosition) return;
        _isFirstOpen = true;
        GiftDaysPanel.Offer();
    }

    // Choosing
    void OnMainTabBarSelect(int position)
    {
        if (position == _enlargedIndex) return;
        GameUIManager.Close(UIModule.LevelBoxPanel);
        if (position == HomePosition) Levels.Choose(new CampaignPlan(Levels.curLevelId));
        GameHelp.OpenFunctionPanelConfig(_mainTabBarItems[position].functionOpenConfigId, () => GoTo(position));
    }

    void GoTo(int position)
    {
        _enlargedIndex = position;
        if (position != HomePosition) State.isNoInlevel = true;
        _currentEventName.Raise(false);
        _currentEventName = _eventNameList[selectMainTableId];
        _currentEventName.Raise(true);
        UpdateUI();
    }

    void OnMainTabBarSelectId(int entranceId) => OnMainTabBarSelect(PositionOf(entranceId));

    int PositionOf(int entranceId) => Math.Max(0, Array.FindIndex(_mainTabBarItems, tab => tab.functionEntranceId == entranceId));

    void OnFunctionOpen(int feature)
    {
        for (int i = 0; i < _mainTabBarItems.Length; i++)
            if (_mainTabBarItems[i].functionOpenConfigId == feature) _mainTabBarItems[i].UpdateUI(i);
    }

    // Looks
    void UpdateUI()
    {
        bool levels = _enlargedIndex is HomePosition or SideModesPosition;
        UIUtils.SetAlpha(mainBg, levels);
        UIUtils.SetAlpha(heroListBg, !levels);
        for (int i = 0; i < _mainTabBarItems.Length; i++) _mainTabBarItems[i].ShowUI(i == _enlargedIndex);
        UpdateTabLayout();
    }

    /// <summary>Places the tabs. The chosen one is wider, so all after it move on.</summary>
    void UpdateTabLayout()
    {
        const float wider = _enlargedSize - _normalSize;
        for (int i = 0; i < _mainTabBarItems.Length; i++)
            _mainTabBarItems[i].Box.Anchored = _startPosition
                + new Vector2(i * (_normalSize + _spacing) + (i == _enlargedIndex ? wider / 2 : i > _enlargedIndex ? wider : 0), 0);
    }
}
