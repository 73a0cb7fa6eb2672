using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A line-up that jumps up behind a window, cat by cat, and cheers: the word "cheering-cats" of the templates.</summary>
public sealed class CheeringCats : ScreenPart
{
    const float Jump = 700;

    (SceneObject Node, Vector2 Home)[] places = [];

    protected override void OnCreated() =>
        places = [.. Enumerable.Range(1, LineUps.Places).Select(i => FindGo($"cat{i}")).Select(node => (node, node.Box.Anchored))];

    public void Show(IEnumerable<int> heroes, string animation = "run")
    {
        int[] lineUp = [.. heroes.Take(LineUps.Places)];
        for (int i = 0; i < LineUps.Places; i++)
        {
            var (place, home) = places[i];
            place.KillTweens();
            place.Active = i < lineUp.Length;
            if (!place.Active) continue;
            HeroFigures.Show(place.GetInChildren<ScreenSkeleton>()!, lineUp[i], animation);
            place.Box.Anchored = home - new Vector2(0, Jump);
            place.Stage.Tweens.Sequence(place).Wait(0.1 + i * 0.08).Append(place.AnchorTo(home, 0.45).Ease(Ease.OutBack)).RealTime();
        }
    }
}
