using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The five line-ups: their tabs, and the five places of the one in use.</summary>
public sealed partial class HeroListUI
{
    const int FirstBought = 4, OpensAtLevel = 3003;

    Toggle[] queues = [];
    HeroCardDestory[] heroListAllHeroCards = [];

    /// <summary>Positions of the list's first card and of the first free place, for a lesson.</summary>
    public (Vector3 heroListCardPos, Vector3 place)? WayIntoLineUp =>
        list.CellOf(1) is { } card
            ? (card.Position, heroListAllHeroCards[Math.Max(0, Array.IndexOf([.. State.fightCatIds], 0))].Object.Position) : null;

    void BuildQueues()
    {
        queues = [.. Enumerable.Range(1, LineUps.Count).Select(number => FindToggle($"SelectAllToggele/selectToggle{number}"))];
        foreach (int number in Enumerable.Range(1, queues.Length))
        {
            Tab($"SelectAllToggele/selectToggle{number}", () => ChangeQueue(number - 1));
            if (number > 1) Press($"SelectAllToggele/selectToggle{number}/Background1", () => OnLock(number));
        }
        heroListAllHeroCards =
            [.. Enumerable.Range(1, LineUps.Places).Select(number => Find<HeroCardDestory>($"AllHeroSlots/Slot{number}"))];
        foreach (var slot in heroListAllHeroCards) slot.Object.Get<Button>()!.Clicked.Add(() => OnSlot(slot));
        Hear(EventName.RefeshHerolistOpemQueueId, _ => ShowLocks());
    }

    void ShowQueues()
    {
        ShowLocks();
        HeroQueues.Select(State.inFireHeroQueueId);
        queues[State.inFireHeroQueueId].SetSilently(true);
        ShowSlots();
    }

    void ShowLocks()
    {
        // Until there is a second one, there is nothing to choose.
        SetActive("SelectAllToggele", IsReached(2));
        for (int number = 2; number <= LineUps.Count; number++)
            SetActive($"SelectAllToggele/selectToggle{number}/Background1",
                number < FirstBought ? !IsReached(number) : !HeroQueues.IsBought(number));
    }

    static bool IsReached(int number) => GameHelp.GetTeamLevel() >= OpensAt(number);

    static int OpensAt(int number) => cat_formation.Get(number) is { } row ? LineUps.Level(row) : int.MaxValue;

    void OnLock(int number)
    {
        PutBack();
        if (number < FirstBought) GameHelp.ShowTip(OpensAtLevel, OpensAt(number));
        // They can only be bought in order.
        else GameUIManager.Open(UIModule.OpenQuenePanelUI, HeroQueues.IsBought(FirstBought) ? number : FirstBought);
    }

    void ChangeQueue(int queue)
    {
        HeroQueues.Select(queue);
        careers.Reset();
        roster.Career = 0;
        RefeshList();
    }

    void ShowSlots()
    {
        for (int i = 0; i < heroListAllHeroCards.Length; i++) heroListAllHeroCards[i].UpdateUI(HeroQueues.Current[i]);
    }

    /// <summary>Puts the chosen hero on the tapped place. Without one, opens the hero that stands there.</summary>
    void OnSlot(HeroCardDestory slot)
    {
        if (isSureSelect) UpHeroFire(slot);
        else
        {
            PutBack();
            if (slot.id != 0 && !IsLesson) OpenHero(slot.id, [.. HeroQueues.Current.Select(cat.Get).OfType<cat>()]);
        }
    }

    void UpHeroFire(HeroCardDestory slot)
    {
        var (joins, leaves) = (selected!.id, slot.id);
        if (HeroQueues.Place(Array.IndexOf(heroListAllHeroCards, slot), joins) is { } obstacle)
        {
            GameHelp.ShowTip(obstacle);
            return;
        }
        PutBack();
        roster.Swap(joins, leaves);
        ShowList();
        slot.UpdateUI(joins);
        GameHelp.AllCatRedPointCal();
        EventName.completeGuide.Raise(LessonAct.PlaceHero);
        Town.OpenHeroUpFireText(FireTextPanel.AboveLineUp);
    }
}
