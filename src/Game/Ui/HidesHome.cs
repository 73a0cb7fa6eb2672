using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a screen with only the background behind it: fades out the tabs and their pages while it shows.</summary>
public sealed class HidesHome : Component
{
    const double Fading = 0.15;

    static readonly PerRun<HashSet<HidesHome>> Hiding = new(() => []);

    protected override void OnShown() => Hide(true);

    protected override void OnHidden() => Hide(false);

    /// <summary>Brings the tabs back as the screen closes, or the bare background would flash up in between.</summary>
    protected override void OnFrame() => Hide(Object.Get<ScreenAnimation>() is not { IsClosing: true });

    void Hide(bool hides)
    {
        if (!(hides ? Hiding.Value.Add(this) : Hiding.Value.Remove(this))) return;
        foreach (var name in (string[])[UILayerConfig.UIMainTabContentLayer, UILayerConfig.UIMainTabLayer])
        {
            if (UIManager.instance.GetLayer(name)?.GetLayerGo() is not { Destroyed: false } layer) continue;
            var group = layer.GetOrAdd<Group>();
            group.KillTweens();
            group.FadeTo(Hiding.Value.Count > 0 ? 0 : 1, Fading).RealTime();
        }
    }
}
