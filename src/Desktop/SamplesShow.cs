using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Desktop;

/// <summary>
/// The show room of samples: small components at work, and below them a cat that walks to and fro, followed by a tooltip.
/// </summary>
public sealed class SamplesShow : Component
{
    const float Right = 3.6f;
    const double Seconds = 5;

    protected override void OnCreated()
    {
        var cat = Object.Stage.Resources.Template("samples-cat")!.Copy()!;
        cat.LocalMoveToX(Right, Seconds).Ease(Ease.InOutSine).Loop(backAndForth: true);
        Object.GetInChildren<TestUI>()!.obj2 = cat;
    }
}
