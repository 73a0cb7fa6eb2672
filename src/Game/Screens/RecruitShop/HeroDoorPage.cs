using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The page of the heroes' doors. Some have a guaranteed reward, grant wishes, or open for an advert.</summary>
public sealed class HeroDoorPage : DoorPage
{
    const int MakeAWish = 3613, Knock = 3601, NoMoreToday = 1515, NoAdverts = 1516;

    recruit_type? WishingDoor => Carousel.Cards.Select(card => card.Door).FirstOrDefault(door => door.is_wish == 1);

    BasePannel Screen => Object.GetInParents<BasePannel>()!;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("adverts/btnAd", WatchAdvert);
        Press("adverts/btnAdFree", () => GameHelp.GoThere(ui_jump.Get(Openings.Cards)!));
        Press("loveHero/loveHeroBg", OpenWishes);
        FindToggle("skip/btnSkipHeroAnimation").Changed.Add(PlayerPrefsDataManger.Instance.SetHeroRecruitmentAnimationState);
        Hear(EventName.CallLoveHeroPanelClose, ShowWish);
    }

    public override void Refresh()
    {
        base.Refresh();
        ShowHint();
        bool adverts = Door.free_type == 2, open = GameHelp.IsOpenFunctionPanelConfig(Draws.Opening(Door) ?? 0);
        var promise = Draws.UntilPromise(Door, DoorInfo);
        SetActive("adverts", adverts);
        SetActive("adverts/btnAdFree", !SetUpManger.instance.isFreeAd);
        SetText("adverts/btnAdFree/text", Text(NoAdverts) + " >>");
        SetText("adverts/btnAd/price/txtAdTime", $"{Text(Knock)} {DoorInfo.left_ad_free_times}/{Door.free_times_day}");
        SetActive("promise", promise != null && open);
        SetText("promise/line/txtHeroTipTime", $"{promise}");
        SetActive("locked", !open);
        if (!open && function_open.Get(Draws.Opening(Door) ?? 0) is { } opening)
            SetText("locked/line/text", GameHelp.RequirementText(opening));
        FindToggle("skip/btnSkipHeroAnimation")
            .SetSilently(PlayerPrefsDataManger.Instance.UserPlayerPrefsData.IsSkipHeroRecruitmentAnimation);
        ShowWish();
    }

    /// <summary>Shows the middle door's picture above the doors, in the player's language, or a few words if it has none.</summary>
    void ShowHint()
    {
        bool isPicture = Door.ad_res.Length > 0;
        Carousel.SetActive("tipText", !isPicture);
        Carousel.SetActive("imgHeroTip", isPicture);
        if (isPicture) Carousel.FindImage("imgHeroTip").Sprite = ResManager.Instance.LoadLanguageSprite(Door.ad_res);
    }

    /// <summary>Shows the first hero wished for, which waits behind the wishing door.</summary>
    void ShowWish()
    {
        SetActive("loveHero", GameHelp.ShowFunctionPanelConfig(Openings.Wishes));
        int hero = recruit_reward.Get(Player.GetWishItem(WishingDoor?.id ?? 0).FirstOrDefault())?.reward[0] ?? 0;
        SetActive("loveHero/loveHeroBg/hero", hero != 0);
        SetActive("loveHero/loveHeroBg/imgNoHero", hero == 0);
        SetText("loveHero/loveHeroBg/loveText", hero == 0 ? Text(MakeAWish) : GameHelp.GetItemName(hero));
        if (hero != 0) SetSprite("loveHero/loveHeroBg/hero/face/mask/cat", HeroCell.Face(hero));
    }

    /// <summary>Opens the wishes, and moves the wishing door into the middle, to show where they come true.</summary>
    void OpenWishes() => GameHelp.OpenFunctionPanelConfig(Openings.Wishes, () =>
    {
        if (WishingDoor is not { } door) return;
        Carousel.Choose(door);
        GameUIManager.Open(UIModule.CallLoveHeroPanel, door.id, Screen.layerName);
    });

    /// <summary>Plays an advert for a free knock, if today's limits allow one.</summary>
    void WatchAdvert() => GameHelp.OpenFunctionPanelConfig(Draws.Opening(Door) ?? 0, () =>
    {
        if (DoorInfo.left_ad_free_times < 1) GameHelp.ShowTip(NoMoreToday);
        else if (HasRoom(several: false)) SDKManager.Instance.WatchAd(ADPalcementType.RecruitmentHigh, () =>
        {
            Net.SendRecruitAdBuyFreeTimes(Door.id);
            Ask(DrawPayment.Free, several: false);
        });
    });
}
