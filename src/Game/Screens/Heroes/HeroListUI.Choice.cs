using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The card that was tapped: it lies above the list and has two buttons. One tells more about the hero, the other lets him take a
/// place of the line-up: then all is dark but the places, until one of them is tapped.
/// </summary>
public sealed partial class HeroListUI
{
    /// <summary>What lessons wait for: a hero has taken a place. While they teach it, no hero's screen opens.</summary>
    const int PlacingLesson = 34;

    /// <summary>Seconds in which the list makes room for the card's buttons.</summary>
    const double MakingRoom = 0.1;

    HeroCell raised = null!;
    MultiObjectScaleAnimation places = null!;
    cat? selected;
    bool isSureSelect;

    /// <summary>How far the list was scrolled when the card was raised.</summary>
    float raisedAt;

    float Scrolled => scroll.Content!.Box.Anchored.Y;

    static bool IsLesson => guide.Get(Player.executeGuideId)?.guide_group == PlacingLesson;

    void BuildChoice()
    {
        raised = Find<HeroCell>("heroUpFire/raised/card");
        places = Find<MultiObjectScaleAnimation>("AllHeroSlotBgEffect");
        Press("heroUpFire/cover", PutBack);
        Press("heroUpFire/raised/UpFire/desBtn", () =>
        {
            if (selected is { } hero) OpenHero(hero.id, roster.Shown);
        });
        Press("heroUpFire/raised/UpFire/selectBtn", ChoosePlace);
        // Who scrolls on looks for somebody else.
        scroll.Moved.Add(_ =>
        {
            if (selected != null && Scrolled != raisedAt) PutBack();
        });
    }

    void OnCard(DragPause card)
    {
        var hero = card.Hero!;
        if (card.absent)
        {
            PutBack();
            OpenHero(hero.id, roster.Shown);
            return;
        }
        PutBack();
        // Its buttons hang below it and must be seen.
        float hidden = FindGo("HeroListMoveUpCanSee").Position.Y - (card.Object.Position.Y - FindRectTransform("heroUpFire/raised/plate").Height);
        if (hidden <= 0) Raise(card);
        else scroll.Content!.AnchorToY(Scrolled + hidden, MakingRoom).OnDone(() => Raise(card));
    }

    void Raise(DragPause card)
    {
        (selected, raisedAt) = (card.Hero!, Scrolled);
        raised.Show(selected.id);
        FindGo("heroUpFire/raised").Position = card.Object.Position;
        SetActive("heroUpFire", true);
        SetActive("heroUpFire/cover", false);
        FindButton("heroUpFire/raised/UpFire/desBtn").Interactable = !IsLesson;
    }

    void ChoosePlace()
    {
        isSureSelect = true;
        SetActive("heroUpFire/cover", true);
        SetActive("AllHeroSlotBgEffect", true);
        places.StartBigToSmall();
    }

    /// <summary>The card lies in the list again.</summary>
    void PutBack()
    {
        (selected, isSureSelect) = (null, false);
        SetActive("heroUpFire", false);
        SetActive("AllHeroSlotBgEffect", false);
        places.StopAllAnimations();
    }

    void OpenHero(int heroId, List<cat> among)
    {
        GameUIManager.Open(UIModule.HeroUpGradeUI, new HeroUpGradeUI.OpenData(heroId, among, IsPreview: false));
        PutBack();
    }
}
