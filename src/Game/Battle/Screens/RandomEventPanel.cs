using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What all offers between the rounds have in common: the word "offer-scene" of the templates. While "Look" is held, the window
/// shrinks into it, and the player sees the board.
/// </summary>
public abstract class RandomEventPanel : BasePannel<levelRandomEvent>
{
    const double Turn = 5;

    /// <summary>How long the window takes to make room, and to come back.</summary>
    protected const double Aside = 0.25;

    SceneObject window = null!, light = null!;
    ImageFade cover = null!;

    protected override void OnCreated()
    {
        (window, light, cover) = (FindGo("rootNode"), FindGo("rootNode/imgLight"), Find<ImageFade>("clickBg"));
        var look = FindClikDownUp("returnBtn");
        look.OnDown = () => StepAside(true);
        look.OnUp = () => StepAside(false);
    }

    public override void OnEnable()
    {
        // "Look" is to show the board, not a cat's page that is still open. A finger that is still on a cat would open her details
        // over the gifts.
        GameEntityManager.instance.LetGo();
        GameHelp.CloseEquipmentTips();
        GameUIManager.Close(UIModule.HeroInfoUI);
        (window.LocalScale, window.Box.Anchored) = (Vector3.One, default);
        cover.OnReset();
        light.KillTweens();
        light.TurnTo(light.LocalAngle - 360, Turn, fullWay: true).Ease(Ease.Linear).Loop().RealTime();
        // From now on, the fight's random numbers follow this offer's seed: after an interruption the player finds the same items.
        Stage.Current.RulesRandom = new RandomSource(Data.Seed);
        Offer();
    }

    /// <summary>Shows a new offer.</summary>
    protected abstract void Offer();

    /// <summary>
    /// Closes the offer when the player has chosen, or wants nothing more. What they get has to come in the same frame, to
    /// be saved with it.
    /// </summary>
    protected void Answer()
    {
        LevelManager.Instance.randomEventLogic.OnAnswered(Data);
        OnClose();
    }

    public override void OnDisable() => LevelManager.Instance.randomEventLogic.OnClosed(Data);

    /// <summary>The offer's name, and how good it is.</summary>
    protected string Title(int level = 0)
    {
        var name = Text(fight_random_type.Get(Data.eventId)?.name_langId ?? 0);
        return level > 0 ? $"{name} {LangageContent.Level(level)}" : name;
    }

    /// <summary>Makes room for the board, or comes back.</summary>
    protected void StepAside(bool aside)
    {
        SetUpManger.instance.ShowScaleText();
        window.KillTweens();
        window.MoveTo(aside ? FindGo("returnBtn").Position : cover.Object.Position, Aside).RealTime();
        window.ScaleTo(aside ? 0 : 1, Aside).RealTime();
        if (aside) cover.OnFadeOut();
        else cover.OnFadeIn();
    }
}
