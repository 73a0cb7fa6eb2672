using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Says which level begins, until the bar at the top of the screen takes its place.</summary>
public sealed class LevelTipPanel : BasePannel
{
    const double Wait = 0.5, _duration = 0.5;

    public override void OnEnable()
    {
        SetText("levelTipItem/txtLevelTip", Levels.plan.ShortTitle);
        var item = FindGo("levelTipItem");
        item.KillTweens();
        item.LocalScale = Vector3.Zero;
        item.Stage.Tweens.Sequence(item).Wait(Wait)
            .Append(item.ScaleTo(1.2f, _duration * 0.6).Ease(Ease.OutBack)).Append(item.ScaleTo(1, _duration * 0.4).Ease(Ease.InOutQuad));
    }

    /// <summary>Shrinks the text, because it couldn't be read behind the top bar.</summary>
    public void Shrink(double seconds) => FindGo("levelTipItem").ScaleTo(0, seconds).RealTime();
}
