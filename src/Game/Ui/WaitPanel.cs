using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Covers the screen while the game waits for the host or the operator. After a moment, it says what is going on.</summary>
public sealed class WaitPanel : BasePannel<string>
{
    const double Patience = 0.3, Fading = 0.15;

    public override void OnInitData(object? datas) => SetText("words/txt", Data);

    public override void OnEnable()
    {
        var words = FindCanvasGroup("words");
        words.KillTweens();
        words.Alpha = 0;
        words.FadeTo(1, Fading).After(Patience).RealTime();
    }
}
