using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A line-up jumps up behind a window, one after the other, and is happy: the word "cheering-cats" of the templates.</summary>
public sealed class CheeringCats : ScreenPart
{
    const int Cats = 5;
    const float Jump = 700;

    (SceneObject Node, Vector2 Home)[] places = [];

    protected override void OnCreated() => places = [.. Enumerable.Range(1, Cats).Select(i => FindGo($"cat{i}")).Select(node => (node, node.Box.Anchored))];

    public void Show(IEnumerable<int> heroes, string animation = "run")
    {
        int[] lineUp = [.. heroes.Take(Cats)];
        for (int i = 0; i < Cats; i++)
        {
            var (place, home) = places[i];
            place.KillTweens();
            place.Active = i < lineUp.Length;
            if (!place.Active) continue;
            HeroFigures.Show(place.GetBelow<ScreenSkeleton>()!, lineUp[i], animation);
            place.Box.Anchored = home - new Vector2(0, Jump);
            place.Stage.Tweens.Sequence(place).Wait(0.1 + i * 0.08).Append(place.AnchorTo(home, 0.45).Ease(Ease.OutBack)).RealTime();
        }
    }
}
