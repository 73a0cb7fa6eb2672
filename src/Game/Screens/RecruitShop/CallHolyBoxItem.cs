using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An item from the treasure box. It breathes under its cover until it whirls round.</summary>
public sealed class CallHolyBoxItem : ScreenPart
{
    /// <summary>Seconds that one whirl, the last turn and a breath take. Quicker turns would only flicker.</summary>
    const double Whirl = 0.2, LastTurn = 0.25, Breath = 0.8;
    const int Whirls = 2, Fine = 4;

    /// <summary>Seconds that all whirls and the last turn take.</summary>
    public const double Whirling = Whirls * Whirl + LastTurn;

    const float Breathing = 1.03f;

    bool isOpen;

    public void UpdateUI(itemInfo thing)
    {
        int quality = item.Get(thing.id)!.quality;
        isOpen = false;
        Find<ItemCell>("turn/face").Show(thing.id, thing.num);
        SetSprite("turn/closeBg", quality_res.Get(quality)!.draw_artifact_backboard);
        SetActive("turn/lightBg", quality >= Fine);
        Show(face: false);
        var sides = FindGo("turn");
        sides.KillTweens();
        sides.LocalScale = Vector3.One;
        sides.ScaleTo(Breathing, Breath).Ease(Ease.InOutSine).Loop(backAndForth: true).RealTime();
    }

    public void PlayQuickFlip()
    {
        if (isOpen) return;
        isOpen = true;
        GameSound.PlaySound(SoundIds.CardTurned);
        var sides = FindGo("turn");
        sides.KillTweens();
        sides.LocalScale = Vector3.One;
        var whirl = Object.Stage.Tweens.Sequence(sides);
        for (int i = 0; i <= Whirls; i++)
        {
            double half = (i < Whirls ? Whirl : LastTurn) / 2;
            whirl.Append(sides.ScaleToX(0, half).Ease(Ease.Linear)).Call(() => Show(face: true))
                .Append(sides.ScaleToX(1, half).Ease(Ease.Linear));
        }
        whirl.Call(EventName.CallHolyBoxFlipAnimationFinish.Raise).RealTime();
    }

    void Show(bool face)
    {
        SetActive("turn/face", face);
        SetActive("turn/closeBg", !face);
    }
}
