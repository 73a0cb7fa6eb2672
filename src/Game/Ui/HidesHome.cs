using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a screen that wants only the place behind it: the tabs and what stands on their pages fade away while it shows.</summary>
public sealed class HidesHome : Component
{
    const double Fading = 0.15;

    static readonly PerRun<HashSet<HidesHome>> Shown = new(() => []);

    protected override void OnShown()
    {
        Shown.Value.Add(this);
        Fade();
    }

    protected override void OnHidden()
    {
        Shown.Value.Remove(this);
        Fade();
    }

    static void Fade()
    {
        foreach (var name in (string[])[UILayerConfig.UIMainTabContentLayer, UILayerConfig.UIMainTabLayer])
        {
            if (UIManager.instance.GetLayer(name)?.GetLayerGo() is not { Destroyed: false } layer) continue;
            var group = layer.GetOrAdd<Group>();
            group.KillTweens();
            group.FadeTo(Shown.Value.Count > 0 ? 0 : 1, Fading).RealTime();
        }
    }
}
