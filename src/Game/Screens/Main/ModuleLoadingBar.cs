using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Lies over the game while a level loads. Who opened it moves it on and closes it.</summary>
public sealed class ModuleLoadingBar : BasePannel
{
    Slider slider = null!;

    protected override void OnCreated() => slider = FindSlider("Slider");

    public override void OnInitData(object? datas) => OnProgress(0);

    public void OnProgress(float percent) => Tell(this, "Slider/sliderText", slider, percent);

    /// <summary>Shows a share on a loading bar.</summary>
    internal static void Tell(BasePannel screen, string label, Slider slider, float percent)
    {
        screen.SetText(label, $"loading...{(int)(percent * 100)}%");
        slider.Value = percent;
    }
}
