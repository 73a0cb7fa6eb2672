using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Announces a boss: an alarm, a face, red light. Then its music begins.</summary>
public sealed class LevelBossTip : BasePannel
{
    const double Flicker = 0.3;
    const string Alarm = "warning_Boss";

    public override void OnEnable()
    {
        SoundManager.Instance.StopMusic();
        GameSound.PlaySound(SoundIds.BossComes);
        Find<ScreenSkeleton>("face/warning").Skeleton.Play("play");
        var light = FindImage("imageflicker");
        light.Object.KillTweens();
        light.Color = Color.White;
        light.Object.Stage.Tweens.Sequence(light.Object).Append(light.FadeTo(1, Flicker)).Append(light.FadeTo(0.5f, Flicker))
            .Append(light.FadeTo(1, Flicker)).Append(light.FadeTo(0, Flicker))
            .OnDone(() =>
            {
                GameHelp.PlayRandomMusic(SoundType.BossBattle);
                Hide();
            }).RealTime();
    }

    /// <summary>Stops the alarm, also if the player leaves the level meanwhile.</summary>
    public override void OnDisable()
    {
        FindGo("imageflicker").KillTweens();
        SoundManager.Instance.StopSound(Alarm, isFadeOut: true);
    }
}
