using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Covers the game while a level or a match loads.</summary>
public sealed class ModuleLoadingBar : BasePannel
{
    const double progressTime = 1.2;

    Slider slider = null!;

    public static void Open()
    {
        if (!GameUIManager.isVisible(UIModule.ModuleLoadingBar)) GameUIManager.Open(UIModule.ModuleLoadingBar);
    }

    /// <summary>Fills the bar and closes it, then goes on.</summary>
    public static void Run(Action done)
    {
        float progress = 0;
        Stage.Current.Tweens.To(LevelManager.Instance, () => progress, value =>
        {
            progress = value;
            GameUIManager.Get<ModuleLoadingBar>()?.OnProgress(value);
        }, 1, progressTime).Ease(Ease.Linear).OnDone(() =>
        {
            GameUIManager.Close(UIModule.ModuleLoadingBar);
            done();
        });
    }

    protected override void OnCreated() => slider = FindSlider("Slider");

    public override void OnInitData(object? datas)
    {
        FindImage("logo").Sprite = ResManager.Instance.LoadLanguageSprite("loadName");
        OnProgress(0);
    }

    public void OnProgress(float percent) => ShowProgress(this, "Slider/sliderText", slider, percent);

    /// <summary>Shows progress on a loading bar.</summary>
    internal static void ShowProgress(BasePannel screen, string label, Slider slider, float percent)
    {
        screen.SetText(label, $"loading...{(int)(percent * 100)}%");
        slider.Value = percent;
    }
}
