using System.Collections;
using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// After a knock the door bursts open, and cards fly out. They turn over one after the other, and each new or rare hero is
/// introduced on a screen of its own before the next card turns.
/// </summary>
public sealed class CallCatCardPanel : DrawResultPanel
{
    /// <summary>Seconds.</summary>
    const double Knocking = 0.45, BetweenTurns = 0.4, BeforeMeeting = 0.45, BetweenHurried = 0.05;

    /// <summary>Heroes that were already introduced.</summary>
    readonly HashSet<int> met = [];
    List<CallCatCardItem> cards = [];

    protected override Event OneLottery => EventName.CallHeroOneLottery;
    protected override Event TenLottery => EventName.CallHeroTenLottery;

    protected override IEnumerator Play()
    {
        met.Clear();
        cards = FindGo("cards").ShowCells<CallCatCardItem, RecruitDrawObj>(Data.Items, (card, draw) => card.Fill(draw));
        foreach (var card in cards) card.Object.Active = false;
        SetActive("txtTip", false);
        SetActive("burst", false);
        SetActive("door", !Data.SkipsShow);
        if (!Data.SkipsShow) yield return Run(Knock());
        yield return Run(Throw(cards));
        if (!Several) EventName.completeGuide.Raise(LessonAct.Summon);
        if (Data.SkipsShow)
        {
            foreach (var card in cards) card.Show(face: true);
            Finish();
            yield break;
        }
        if (Several) SetActive("openBtn", true);
        else Finish();
        for (int i = 0; i < cards.Count; i++)
        {
            if (cards[i].IsGreat) yield return Wait.RealSeconds(cards[i].Tremble());
            cards[i].Turn();
            yield return Wait.RealSeconds(BetweenTurns);
            yield return Run(Meet(cards[i]));
            // The next draw is offered before the last card turns.
            if (i >= cards.Count - 2) Finish();
        }
    }

    /// <summary>Turns all remaining cards at once, then introduces the new and the rare heroes.</summary>
    protected override IEnumerator OpenAll()
    {
        foreach (var card in cards.Where(card => !card.IsTurned))
        {
            card.Turn();
            yield return Wait.RealSeconds(BetweenHurried);
        }
        yield return Run(Meet([.. cards]));
        Finish();
    }

    IEnumerator Knock()
    {
        var door = FindImage("door");
        UIUtils.SetSprite(door, Door.paging_res);
        door.Object.LocalScale = Vector3.One;
        GameSound.PlaySound(SoundIds.Knock);
        door.Object.Punch(new Vector3(0, 16, 0), Knocking, 4).RealTime();
        yield return Wait.RealSeconds(Knocking);
        SetActive("burst", true);
        GameSound.PlaySound(SoundIds.Whoosh);
        door.Object.ScaleTo(0, 0.2).Ease(Ease.InBack).RealTime();
    }

    /// <summary>Introduces heroes on these cards that haven't been met. It ends when the last of them has gone.</summary>
    IEnumerator Meet(params CallCatCardItem[] cards)
    {
        List<CallCatCardItem> guests =
            [.. cards.Where(card => card.Guest != null && !met.Contains(card.Source)).DistinctBy(card => card.Source)];
        if (guests.Count == 0) yield break;
        yield return Wait.RealSeconds(BeforeMeeting);
        // Noted only now: if the player opens all cards during the wait, these heroes are still to be introduced.
        met.UnionWith(guests.Select(card => card.Source));
        GameUIManager.Open(UIModule.CallCatShowPanel,
            new CallCatShowPanel.OpenData([.. guests.Select(card => card.Guest!)], IsShowRewardPanel: false), layerName);
        while (GameUIManager.isVisible(UIModule.CallCatShowPanel)) yield return null;
        EventName.CallCardAniPlay.Raise();
    }

    protected override void Finish()
    {
        base.Finish();
        SetActive("txtTip", Data.Items.Exists(draw => draw.converted_item_list.Count > 0));
    }
}
