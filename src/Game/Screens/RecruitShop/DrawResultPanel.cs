using System.Collections;
using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows one by one what a draw has brought, and then offers the next one. Players in a hurry can open all at once.</summary>
public abstract class DrawResultPanel : BasePannel<DrawResult>
{
    /// <summary>Seconds.</summary>
    const double BeforeTurning = 0.3;

    /// <summary>Seconds without a press before a draw for diamonds is offered.</summary>
    const double Calm = 1.2;

    protected bool Several => Data.Items.Count > 1;
    protected recruit_type Door => recruit_type.Get(Data.Door)!;

    string Again => Several ? "tenNumBtn" : "oneNumBtn";

    /// <summary>Seconds that a card flies, and seconds between the starts of two cards.</summary>
    protected virtual (double Flying, double Apart) Pace => (0.3, 0.08);

    /// <summary>The events that ask for the next draw, of one or of ten.</summary>
    protected abstract Event OneLottery { get; }
    protected abstract Event TenLottery { get; }

    protected override void OnCreated()
    {
        Press("openBtn", () =>
        {
            SetActive("openBtn", false);
            StopRoutines();
            Run(OpenAll());
        });
        Press("backBtn", OnClose);
        Press("oneNumBtn", OneLottery.Raise);
        Press("tenNumBtn", TenLottery.Raise);
        // After a purchase the price may no longer be red.
        Hear([EventName.PropChange, EventName.DiamondChange], ShowPrice);
    }

    /// <summary>Starts the show anew, also for a draw that arrives while the last one still shows.</summary>
    public override void OnEnable()
    {
        StopRoutines();
        foreach (var button in (string[])["openBtn", "backBtn", "oneNumBtn", "tenNumBtn"]) SetActive(button, false);
        Run(Play());
    }

    protected abstract IEnumerator Play();
    protected abstract IEnumerator OpenAll();

    /// <summary>Throws the cards out one by one. It ends when all lie there and may turn.</summary>
    protected IEnumerator Throw(IReadOnlyList<ScreenPart> cards)
    {
        for (int i = 0; i < cards.Count; i++)
        {
            if (i > 0) yield return Wait.RealSeconds(Pace.Apart);
            Throw(cards[i].Object, i);
        }
        yield return Wait.RealSeconds(Pace.Flying + BeforeTurning);
    }

    void Throw(SceneObject card, int number)
    {
        var place = FindGo(Several ? "ten" : "one").Children[number];
        card.KillTweens();
        card.Active = true;
        card.Position = FindGo("start").Position;
        card.LocalScale = new Vector3(0.3f);
        card.LocalAngle = Object.Stage.LooksRandom.Range(-60f, 60f);
        card.MoveTo(place.Position, Pace.Flying).Ease(Ease.Linear).RealTime();
        card.ScaleTo(place.LocalScale, Pace.Flying).Ease(Ease.OutBack).RealTime();
        card.TurnTo(0, Pace.Flying).RealTime();
        GameSound.PlaySound(SoundIds.CardDealt);
    }

    /// <summary>Offers the way back, and the next draw.</summary>
    protected virtual void Finish()
    {
        SetActive("openBtn", false);
        SetActive("backBtn", true);
        if (Data.IsLast) return;
        ShowPrice();
        Run(Offer());
    }

    /// <summary>Offers a draw for tickets at once, one for diamonds only after a pause, so that no quick tap pays for it.</summary>
    IEnumerator Offer()
    {
        var again = Find<DrawButton>(Again);
        while (again.TakesDiamonds && Object.Stage.Input.SinceLastPress < Calm)
        {
            again.Object.Active = false;
            yield return null;
        }
        again.Object.Active = true;
    }

    void ShowPrice() => Find<DrawButton>(Again).Show(Door);
}
