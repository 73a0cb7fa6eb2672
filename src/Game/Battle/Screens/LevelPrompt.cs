using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The banner at the start of a fight, and at its end if the level goes on: that one wipes over to the next fight.</summary>
public sealed class LevelPrompt : BasePannel<levelResult>
{
    /// <summary>The share of the music's volume left during a banner.</summary>
    const float Soft = 0.2f;

    const double Hush = 1, LongHush = 2.5;

    /// <summary>A banner's delayed calls. A pause holds them, as it holds the next round.</summary>
    int hiding = -1, wiping = -1;

    /// <summary>The end of the softer music.</summary>
    Tween? hush;

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;

    public override void OnEnable()
    {
        Fight.Current.Cancel(hiding);
        Fight.Current.Cancel(wiping);
        // At the end of the level there is no banner: WinEndUI or FailEndUI says how the level went.
        bool isOver = Data == levelResult.CatWin && Logic.Rounds.isEndLevel || Levels.isGameOver;
        var (banner, sound) = Data switch
        {
            _ when isOver => ("", ""),
            levelResult.None => ("start", SoundIds.RoundStarts),
            levelResult.CatWin => ("win", SoundIds.RoundWon),
            levelResult.EnemyWin => ("fail", SoundIds.RoundLost),
            _ => ("", ""),
        };
        foreach (var name in (string[])["start", "win", "fail"]) SetActive(name, name == banner);
        if (banner == "")
        {
            Hide();
            return;
        }
        ShowCats(FindGo(banner));
        PopUp(FindGo(banner));
        GameSound.PlaySound(sound);
        Quieten(Data == levelResult.None ? Hush : LongHush);
        hiding = Fight.Current.After(GameGlobalVar.levelResultTipsTime, Hide);
        if (Data != levelResult.None)
            wiping = Fight.Current.After(GameGlobalVar.levelSwitchScreenAnimeDeleay, Find<TransitionLoad>("Transition").LoadScene);
    }

    /// <summary>Shows cats of the line-up behind the banner: they run, or are dizzy when the round is lost.</summary>
    void ShowCats(SceneObject banner)
    {
        var lineUp = Levels.catList.Distinct().ToArray();
        for (int i = 0; banner.Find($"cat{i + 1}") is { } place; i++)
        {
            place.Active = i < lineUp.Length;
            if (place.Active)
                HeroFigures.Show(place.GetInChildren<ScreenSkeleton>()!, lineUp[i], Data == levelResult.EnemyWin ? "dizzy" : "run");
        }
    }

    void PopUp(SceneObject banner)
    {
        banner.KillTweens();
        banner.LocalScale = new Vector3(0.6f);
        banner.ScaleTo(1, 0.25).Ease(Ease.OutBack).RealTime();
    }

    void Quieten(double seconds)
    {
        hush?.Kill();
        SoundManager.Instance.HushMusic(this, Soft);
        hush = Stage.Current.Tweens.Delay(seconds, () => SoundManager.Instance.EndHush(this)).RealTime();
    }
}
