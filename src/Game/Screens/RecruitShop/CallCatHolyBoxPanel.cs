using System.Collections;
using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A treasure box drops in, rattles, and throws out what it holds.</summary>
public sealed class CallCatHolyBoxPanel : DrawResultPanel
{
    /// <summary>Seconds.</summary>
    const double Dropping = 0.25, Springing = 0.5, Rattling = 1, BetweenTurns = 0.05;
    const float Bounce = 100, Above = 1500;

    List<CallHolyBoxItem> things = [];

    /// <summary>The next item comes when the last one has landed.</summary>
    protected override (double Flying, double Apart) Pace => (0.07, 0.12);

    protected override Event OneLottery => EventName.CallHolyBoxOneLottery;
    protected override Event TenLottery => EventName.CallHolyBoxTenLottery;

    protected override IEnumerator Play()
    {
        things = FindGo("cards").ShowCells<CallHolyBoxItem, RecruitDrawObj>(Data.Items, (cell, draw) => cell.UpdateUI(draw.source_item));
        foreach (var thing in things) thing.Object.Active = false;
        var box = FindImage("box/baoxiangImage");
        UIUtils.SetSprite(box, "treasure-box");
        SetActive("burst", false);
        box.Object.KillTweens();
        box.Box.Anchored = new Vector2(0, Above);
        box.Object.AnchorToY(-Bounce, Dropping).Ease(Ease.Linear).RealTime();
        yield return Wait.RealSeconds(Dropping);
        GameSound.PlaySound(SoundIds.PutDown);
        box.Object.AnchorToY(0, Springing).Ease(Ease.OutBack).RealTime();
        yield return Wait.RealSeconds(Springing);

        GameSound.PlaySound(SoundIds.GreatCard);
        box.Object.Shake(new Vector3(30, 30, 0), Rattling, 20, wholePixels: true, fadeOut: false).RealTime();
        yield return Wait.RealSeconds(Rattling / 2);
        GameSound.PlaySound(SoundIds.GreatCard);
        yield return Wait.RealSeconds(Rattling / 2);

        UIUtils.SetSprite(box, "treasure-box-open");
        SetActive("burst", true);
        GameSound.PlaySound(SoundIds.FineCard);
        yield return Run(Throw(things));
        SetActive("openBtn", Several);
        yield return Run(Turn(BetweenTurns));
    }

    protected override IEnumerator OpenAll() => Turn(0);

    IEnumerator Turn(double apart)
    {
        foreach (var thing in things)
        {
            thing.PlayQuickFlip();
            if (apart > 0) yield return Wait.RealSeconds(apart);
        }
        yield return Wait.RealSeconds(CallHolyBoxItem.Whirling);
        Finish();
    }
}
