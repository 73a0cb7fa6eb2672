using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The card that was tapped: it lies above the list and has two buttons. One opens the hero's details, the other puts it into
/// the line-up: everything but the places turns dark until one of them is tapped.
/// </summary>
public sealed partial class HeroListUI
{
    /// <summary>The lesson about putting heroes into the line-up. While it runs, no hero's screen opens.</summary>
    const int PlacingLesson = 34;

    /// <summary>Seconds in which the list makes room for the card's buttons.</summary>
    const double MakingRoom = 0.1;

    CellPlate plate = null!;
    HeroCell raised = null!;
    MultiObjectScaleAnimation places = null!;
    cat? selected;
    bool isSureSelect;

    static bool IsLesson => GuideManger.Step?.guide_group == PlacingLesson;

    void BuildChoice()
    {
        plate = new(scroll, FindGo("heroUpFire/raised"), FindGo("HeroListMoveUpCanSee"), MakingRoom);
        raised = Find<HeroCell>("heroUpFire/raised/card");
        places = Find<MultiObjectScaleAnimation>("AllHeroSlotBgEffect");
        Press("heroUpFire/cover", () =>
        {
            // In the lesson only the places can be tapped, so a card that went back couldn't be chosen again.
            if (!IsLesson) PutBack();
        });
        Press("heroUpFire/raised/UpFire/desBtn", () =>
        {
            if (selected is { } hero) OpenHero(hero.id, roster.Shown);
        });
        Press("heroUpFire/raised/UpFire/selectBtn", ChoosePlace);
        scroll.Moved.Add(_ =>
        {
            if (selected != null && plate.WasScrolledAway) PutBack();
        });
    }

    void OnCard(DragPause card)
    {
        var hero = card.Hero!;
        PutBack();
        if (card.absent) OpenHero(hero.id, roster.Shown);
        else plate.LayOn(card.Object, () => Raise(hero));
    }

    void Raise(cat hero)
    {
        selected = hero;
        raised.Show(hero.id);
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

    /// <summary>Puts the card back into the list.</summary>
    void PutBack()
    {
        (selected, isSureSelect) = (null, false);
        plate.TakeOff();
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
