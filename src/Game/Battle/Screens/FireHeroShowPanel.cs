using System.Collections;
using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Shows the line-up before the first round: the cards fly in one by one, then all into the button that calls cats, whose
/// position is passed in. A press skips this. Then the level goes on.
/// </summary>
public sealed class FireHeroShowPanel : BasePannel<Vector3>
{
    const double Flying = 0.6, Sooner = 0.02, Looking = 0.5, Leaving = 0.6, HintAfter = 5;
    const float Left = -700, Small = 0.1f;
    const int HintsADay = 3;
    const string HintDay = "LastLoginDate1", Hints = "Callcount";

    static readonly Vector3 Jolt = new(8, 0, 0);

    HeroCell[] cards = null!;
    Vector2[] places = null!;

    protected override void OnCreated()
    {
        cards = [.. Enumerable.Range(1, LineUps.Places).Select(i => Find<HeroCell>($"AllCard/card{i}"))];
        places = [.. cards.Select(card => card.Object.Box.Anchored)];
        Press("bg/cover", Hide);
    }

    public override void OnEnable()
    {
        var background = FindCanvasGroup("bg");
        background.KillTweens();
        background.Alpha = 1;
        for (int i = 0; i < cards.Length; i++)
        {
            var (card, hero) = (cards[i], State.fightCatIds.ElementAtOrDefault(i));
            card.Object.KillTweens();
            card.Object.Active = hero > 0;
            card.Object.LocalScale = Vector3.One;
            card.Object.Get<Group>()!.Alpha = 0;
            card.Object.Box.Anchored = places[i] with { X = Left };
            if (hero <= 0) continue;
            card.Show(hero);
            card.SetText("steps", LangageContent.Level(Player.Hero(hero)?.lv ?? 1));
        }
        StopRoutines();
        Run(Enter());
    }

    IEnumerator Enter()
    {
        double pause = Flying;
        for (int i = 0; i < cards.Length; i++)
        {
            var card = cards[i].Object;
            if (!card.Active) continue;
            GameSound.PlaySound(SoundIds.LineUpCard);
            card.AnchorTo(places[i], Flying).Ease(Ease.OutQuad).RealTime();
            card.Get<Group>()!.FadeTo(1, Flying).RealTime();
            yield return Wait.RealSeconds(pause);
            pause -= Sooner;
            card.Punch(Jolt, Flying, 30, 0.5f).RealTime();
        }
        yield return Wait.RealSeconds(Looking);

        GameSound.PlaySound(SoundIds.Whoosh);
        FindCanvasGroup("bg").FadeTo(0, Leaving).RealTime();
        foreach (var card in cards)
        {
            card.Object.KillTweens();
            card.Object.ScaleTo(Small, Leaving * 0.9).RealTime();
            card.Object.MoveTo(Data, Leaving).Ease(Ease.OutQuad).RealTime();
        }
        yield return Wait.RealSeconds(Leaving);
        Hide();
    }

    /// <summary>Goes on with the level, however this screen ends, unless the level was left meanwhile.</summary>
    public override void OnDisable()
    {
        if (!State.firstShowHero) return;
        LevelManager.Instance.lvlScene.OnLineUpShown();
        State.callCatTiptimerHandler = Fight.Current.After(HintAfter, HintAtCalling);
    }

    /// <summary>Shows players who hesitate where to call cats, a few times a day.</summary>
    static void HintAtCalling()
    {
        if (PlayerPrefsUtils.GetStringPlayerPrefs(HintDay) != GameHelp.Today) PlayerPrefsUtils.SetIntPlayerPrefs(Hints, 0);
        int shown = PlayerPrefsUtils.GetIntPlayerPrefs(Hints);
        if (shown >= HintsADay) return;
        EventName.callCatTip.Raise(true);
        PlayerPrefsUtils.SetIntPlayerPrefs(Hints, shown + 1);
        PlayerPrefsUtils.SetStringPlayerPrefs(HintDay, GameHelp.Today, false);
    }
}
