using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// One hero of a list: who it is, what it can do and wears, and the ways to make it stronger. This file: opening, browsing, the
/// two pages, and the stage that both show. Each page has a file of its own, and so have equipment and skills.
/// </summary>
public sealed partial class HeroUpGradeUI : BasePannel<HeroUpGradeUI.OpenData>
{
    /// <summary>
    /// What the hero screen is opened with: the hero in view among those to browse, and the page. A preview changes nothing.
    /// </summary>
    public sealed record OpenData(int HeroId, List<cat> HeroList, bool IsPreview, int Page = 0);

    enum Page { Level = 1, Quality = 2 }

    const int NotHere = 3007, Family = 3008;
    static readonly string[] Movements = ["idle", "run"];

    readonly HeroBudget budget = new();
    Toggle levelUp = null!, upQuality = null!;
    ScreenSkeleton figure = null!;
    FireFloteText power = null!;
    SkillExplain explanation = null!;
    Purse purse = null!;
    Vector2 linkPlace;
    Page page;

    /// <summary>The hero in view.</summary>
    cat hero = null!;

    /// <summary>The hero as the player has it.</summary>
    NetHeroBaseInfo? Own => Player.Hero(hero.id);

    NetHeroBaseInfo Shown => Player.HeroShown(hero);

    /// <summary>Whether the hero can be changed: the player has it, and this isn't a preview.</summary>
    bool CanChange => Own != null && !Data.IsPreview;
    bool HasLevels => CanChange && hero.exp_item != 0;

    protected override void OnCreated()
    {
        (levelUp, upQuality) = (FindToggle("tabList/levelUp"), FindToggle("tabList/UpQuality"));
        Tab("tabList/levelUp", () => OnTab(Page.Level, Openings.HeroLevels));
        Tab("tabList/UpQuality", () => OnTab(Page.Quality, Openings.HeroQualities));
        figure = Find<ScreenSkeleton>("topHero/heroRoot/hero");
        power = Find<FireFloteText>("topHero/selectHero/FireBGText");
        explanation = Find<SkillExplain>("skillExplain");
        purse = Find<Purse>("heroTopEdit");
        purse.Owned = budget.Owned;
        linkPlace = FindRectTransform("topHero/connect/linkTip").Anchored;
        Press("closeBtn", OnClose);
        Press("topHero/stage/btnHideTips", HideTips);
        Press("topHero/btnHeroPlayAni", () =>
            figure.Skeleton.Play(Movements[Object.Stage.LooksRandom.Range(0, Movements.Length)], loop: true));
        Press("topHero/leftBtn", () => SwitchHero(-1));
        Press("topHero/rightBtn", () => SwitchHero(1));
        Press("topHero/changeHeroBtn", () => ShowHero(hero.associated));
        Press("topHero/allProfessionImage", () => ToggleTip("allProfessionImage"));
        Press("topHero/careerImage", () => ToggleTip("careerImage"));
        Press("topHero/selectHero/fireDetailBtn", OpenDetails);
        Press("topHero/autoEquip", OnAutoEquip);
        Press("levetBtn", OnRise);
        Hear(EventName.SortCombinShowTip, HideTips);
        Hear(EventName.HeroUpGradeOpenSkillMessage, OpenSkillUI);
        Hear(EventName.HeroUpGradeOpenTalent, OpenTalentUI);
        Hear(EventName.SeverHeroQualityUp, OnQualityUp);
        HearRefused<IRaisesHero>(_ => Refresh());
        Hear(EventName.UpDateFireText, () => power.ShowSingleText(counts: true));
        // PropChange and CoinChange: something was bought or found while this shows.
        Hear([EventName.HeroUpGradeEvent, EventName.PlayerLevelUp, EventName.UpdateAllEquipment, EventName.UpdateEquipmentHeroLevelUpList,
            EventName.PropChange, EventName.CoinChange], Refresh);
    }

    public override void OnInitData(object? datas)
    {
        // From now on this screen decides the hero's level: older pushes don't take it back.
        State.isHeroLevelUp = true;
        page = Data.Page == (int)Page.Quality ? Page.Quality : Page.Level;
        levelUp.SetSilently(page == Page.Level);
        upQuality.SetSilently(page == Page.Quality);
    }

    public override void OnEnable()
    {
        GameHelp.UpdateHeroEquip();
        foreach (var arrow in (string[])["leftBtn", "rightBtn"]) SetActive("topHero/" + arrow, Data.HeroList.Count > 1);
        ShowHero(Data.HeroId);
        EventName.CloseArtifactUpFire.Raise();
    }

    public override void OnDisable()
    {
        ClearStage();
        explanation.Hide();
        State.isHeroLevelUp = false;
        // While this screen was open, the server may have given heroes experience for a fight.
        Player.SettleLevels();
        if (GameUIManager.Get<HeroListUI>() is { isEnable: true } roster) roster.RefeshList();
        else GameHelp.AllCatRedPointCal();
    }

    // Which hero
    void SwitchHero(int step)
    {
        int count = Data.HeroList.Count, next = Data.HeroList.FindIndex(row => row.id == hero.id) + step;
        ShowHero(Data.HeroList[next < 0 ? count - 1 : next % count].id);
    }

    void ShowHero(int heroId)
    {
        hero = cat.Get(heroId)!;
        State.heroIdLvAndQuality = heroId;
        HeroFigures.Show(figure, heroId);
        power.ShowSingleText();
        ClearStage();
        explanation.Hide();
        Refresh();
        if (Own != null && Player.IsNewHero(heroId)) Player.DownHero(heroId);
    }

    // The two pages
    void OnTab(Page next, int opening)
    {
        ClearStage();
        GameHelp.OpenFunctionPanelConfig(opening, () =>
        {
            page = next;
            Refresh();
        }, BackToPage);
    }

    /// <summary>Chooses the tab of the page in view again, after a tap on one that isn't unlocked yet.</summary>
    void BackToPage()
    {
        var chosen = page == Page.Level ? levelUp : upQuality;
        chosen.SetSilently(true);
    }

    void OnRise()
    {
        HideTips();
        if (Own is not { } own) return;
        if (page == Page.Level) GameHelp.OpenFunctionPanelConfig(Openings.HeroLevels, () => LevelUp(own));
        else GameHelp.OpenFunctionPanelConfig(Openings.HeroQualities, () => QualityUp(own));
    }

    void Refresh() => Refresh(counts: false);

    /// <param name="counts">Animates rising values.</param>
    void Refresh(bool counts)
    {
        ShowHeader();
        ShowEquipment();
        SetActive("tabList/levelUp", !Data.IsPreview && GameHelp.ShowFunctionPanelConfig(Openings.HeroLevels));
        SetActive("tabList/UpQuality", !Data.IsPreview && GameHelp.ShowFunctionPanelConfig(Openings.HeroQualities));
        SetActive("levelPage", page == Page.Level);
        SetActive("qualityPage", page == Page.Quality);
        SetActive("levetBtn", page == Page.Level ? HasLevels : CanChange);
        SetActive("nonGet", !CanChange);
        Say("nonGet", Own != null || Player.GetCatData(hero.associated) != null ? Family : NotHere);
        bool canLevelUp = Own is { } own
                && HeroSteps.ObstacleToNextLevel(TableSet.Current, own, GameHelp.GetTeamLevel(), budget.Owned) == null,
            canQualityUp = GameHelp.CanHeroQualityUp(hero.id);
        RedDotManager.instance.Set(RedConfig.CatLevelUpRedPath, canLevelUp);
        RedDotManager.instance.Set(RedConfig.CatQualityUpgrade, canQualityUp);
        SetActive("levetBtn/RedDot", page == Page.Level ? canLevelUp : canQualityUp);
        bool needsSouls = page == Page.Quality || cat_lvup.Get(Shown.lv)?.type == HeroSteps.Awakening;
        purse.Show(Goods.Gold, needsSouls ? Goods.UniversalSoul : Goods.HeroExperience, Goods.Diamonds);
        if (page == Page.Level) ShowLevelPage(counts);
        else ShowQualityPage();
    }

    /// <summary>Shows the large button: green for usual steps, another colour for rare ones, grey for what has to wait.</summary>
    void ShowButton(int text, string colour, string? waitsFor, bool isTop)
    {
        FindButton("levetBtn").Interactable = !isTop;
        SetSprite("levetBtn", "button-large-" + (waitsFor == null ? colour : "grey"));
        Say("levetBtn/levelBtnText", text);
        SetText("txtLimitTip", waitsFor ?? "");
    }

    // The stage
    void ShowHeader()
    {
        var (step, other) = (cat_qualup.Get(Shown.quality), cat.Get(hero.associated));
        SetSprite("topHero/playerBg/plate", step?.number_res ?? "");
        ShowPicture("topHero/playerBg/badge", hero.quality_res);
        SetText("topHero/playerBg/PlayerText", GameHelp.GetItemName(hero.id));
        SetText("topHero/playerBg/levelText", LangageContent.Level(Shown.lv));
        Find<Stars>("topHero/playerBg/start").Show(step?.level ?? 0, step?.block_res);
        SetSprite("topHero/allProfessionImage/icon", ConstConfig.levelHeroListRoot + cat_career.Get(hero.type)?.res);
        SetSprite("topHero/careerImage/icon", ConstConfig.ImageHeroUpGrade + cat_camp.Get(hero.camp)?.res);
        SetActive("topHero/connect/lateTip", hero.is_late == 1);
        SetActive("topHero/connect/linkTip", hero.is_connect == 1);
        // A single tip is on the left.
        FindRectTransform("topHero/connect/linkTip").Anchored = hero.is_late == 1
            ? linkPlace : FindRectTransform("topHero/connect/lateTip").Anchored;
        SetActive("topHero/changeHeroBtn", other != null);
        if (other == null) return;
        SetSprite("topHero/changeHeroBtn/mask/changeHeroImage", HeroCell.Face(other.id));
        Say("topHero/changeHeroBtn/heroChangeText", hero.associated_langId);
    }

    void ToggleTip(string mark)
    {
        bool show = !FindGo($"topHero/{mark}/rewardTip").Active;
        HideTips();
        if (!show) return;
        var (camp, career) = (cat_camp.Get(hero.camp), cat_career.Get(hero.type));
        var (name, about) = mark == "careerImage" ? (camp?.name_langId, camp?.des_id) : (career?.name_langId, career?.des_id);
        SetText($"topHero/{mark}/rewardTip/text", $"<size=38>{Text(name ?? 0)}</size>\n{Text(about ?? 0)}");
        SetActive($"topHero/{mark}/rewardTip", true);
    }

    /// <summary>Removes old messages, so that they don't cover what is read next.</summary>
    void ClearStage()
    {
        GameHelp.HideChangeTips();
        HideTips();
    }

    void HideTips()
    {
        SetActive("topHero/allProfessionImage/rewardTip", false);
        SetActive("topHero/careerImage/rewardTip", false);
    }

    void OpenDetails()
    {
        ClearStage();
        if (Own != null) Net.SendGetHeroAttrInfo(hero.id);
        GameUIManager.Open(UIModule.AttributeDetailPanel, false);
    }
}
