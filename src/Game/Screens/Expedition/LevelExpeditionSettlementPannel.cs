using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The end of a walk: who went, and all that was found. Leads to the next one, or home.</summary>
public sealed class LevelExpeditionSettlementPannel : BasePannel<List<itemInfo>>
{
    const int Trail = 7103, Victory = 1504, Lost = 1505;

    /// <summary>The line-up that has walked, kept here as the server forgets it when the walk ends.</summary>
    int queue;

    protected override void OnCreated()
    {
        Press("againBtn", Again);
        Press("leaveBtn", HorizontalLevelManager.instance.OnExit);
        // Stays open until the next walk has begun: without this screen there would be no way on.
        Hear(EventName.ExpeditionStart, LevelExpeditionManage.instance.OnEnterHorizontalLevel);
        Hear(EventName.ExpeditionUpdateCatfood, ShowPrice);
        HearRefused<ExpeditionStar>(_ => FindButton("againBtn").Interactable = true);
    }

    public override void OnEnable()
    {
        // Players may open these during the last fight. They would stay over home.
        GameUIManager.Close(UIModule.LookRewardPanel, UIModule.LevelExpeditionBuyPannel);
        GameSound.PlayOutcome(won: !Walk.IsBeaten);
        SetActive("celebration", !Walk.IsBeaten);
        SetSprite("ribbon", Walk.IsBeaten ? "banner-grey" : "banner-gold");
        queue = Walk.hero_queue_id;
        SwitchLanguages();
        var cats = Walk.hero_position_obj_list.Select(hero => hero.id);
        Find<CheeringCats>("cats").Show(cats, Walk.IsBeaten ? "dizzy" : "run");
        FindGo("heroes").ShowHeroes(cats);
        Find<RewardAmin>("rewards/Viewport/Content").Show(Data);
        FindButton("againBtn").Interactable = true;
        ShowPrice();
    }

    public override void OnDisable() => SoundManager.Instance.ContinuePlayeMusic();

    public override void SwitchLanguages()
    {
        Say("title", Walk.IsBeaten ? Lost : Victory);
        SetText("level", $"{Text(Trail)}{Walk.Trail}");
    }

    void ShowPrice() => FindTextMeshPro("againBtn/pay/text").Color = PriceTag.ColourOf(Walk.catfood > 0);

    void Again()
    {
        if (Walk.catfood < 1) TicketOffer.Ask(Openings.Expedition);
        else if (HeroQueues.HasHeroes(State.fireIDs.ElementAtOrDefault(queue - 1)))
        {
            FindButton("againBtn").Interactable = false;
            Net.SnedExpeditionStart(queue);
        }
    }
}
