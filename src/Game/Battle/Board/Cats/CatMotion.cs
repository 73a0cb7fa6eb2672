using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>How a cat answers the player's hand: it hangs on the finger, lands, flies home, and merges. Where it counts as standing is settled before it sets out.</summary>
static class CatMotion
{
    /// <summary>How far two cats run back before they meet, and how long each half of that takes.</summary>
    const float Aside = 1.2f, Hop = 0.25f;

    const float Held = 1.15f, Grip = 0.1f, Flight = 0.2f;

    /// <summary>The finger takes it up.</summary>
    public static void Lift(Entity cat)
    {
        if (cat.entityInfo.entityGo is not { } node) return;
        node.KillTweens(complete: true);
        cat.SetBarNode(false);
        cat.SetOrder(WorldVisual.AboveScreens);
        node.ScaleTo(Held, Grip).Ease(Ease.OutBack);
        node.TurnTo(ConstConfig.selectCatAngle, Grip);
    }

    /// <summary>Puts it on a tile, and shows how it gets there from where it is.</summary>
    public static void MoveTo(Entity cat, int landId)
    {
        var from = cat.At;
        cat.UpdateLandId(landId);
        Fly(cat, from);
    }

    /// <summary>It goes back to its own tile.</summary>
    public static void GoHome(Entity cat) => Fly(cat, cat.At);

    static void Fly(Entity cat, Vector3 from)
    {
        if (cat.entityInfo.entityGo is not { } node) return;
        node.KillTweens();
        cat.ResetPos();
        (node.LocalScale, node.LocalAngle) = (Vector3.One, 0);
        ShowBar(cat);
        if (!Fight.Current.Picture.Seen || Vector3.Distance(from, node.Position) is var way && way < 0.01f)
        {
            cat.SetOrder();
            return;
        }
        var home = node.Position;
        node.Position = from;
        cat.SetOrder(GameGlobalVar.dragRenderSort);
        node.MoveTo(home, Math.Min(Flight, 0.06f + way * 0.03f)).Ease(Ease.OutCubic).OnDone(() =>
        {
            cat.SetOrder();
            Spring(cat, 0.15f);
        });
    }

    /// <summary>Two cats run back from each other and into one, on the tile of the one who stays.</summary>
    public static void Meet(Entity staying, Entity merged, Action done)
    {
        bool isFar = Vector3.Distance(staying.At, merged.At) > Aside;
        Run(merged, 1);
        Run(staying, -1)?.OnDone(() =>
        {
            Hold(staying, false);
            staying.SetOrder();
            ShowBar(staying);
            done();
        });

        Tween? Run(Entity cat, int side)
        {
            if (cat.entityInfo.entityGo is not { } node) return null;
            node.KillTweens();
            Hold(cat, true);
            cat.SetBarNode(false);
            cat.SetOrder(GameGlobalVar.dragRenderSort);
            node.TurnTo(0, Grip);
            node.ScaleTo(1, Grip);
            var land = staying.entityInfo.position;
            var run = node.Stage.Tweens.Sequence(node);
            if (isFar) run.Append(node.MoveTo(land, Flight));
            return run.Append(node.MoveTo(land + new Vector3(side * Aside, 0, 0), Hop)).Append(node.MoveTo(land, Hop).Ease(Ease.InQuad));
        }
    }

    static void ShowBar(Entity cat) => cat.SetBarNode(cat.entityInfo.areaType != CombineAreaType.Combine);

    /// <summary>While it is on its way, nobody else moves it.</summary>
    static void Hold(Entity cat, bool value) => cat.entityInfo.isAttacking = cat.entityInfo.isBeControl = value;

    /// <summary>It flashes and springs up, larger than before.</summary>
    public static void Pop(Entity cat)
    {
        Fight.Current.Picture.PlaySound("3004");
        Fight.Current.Picture.PlayOnce(ConstConfig.anime_merge, cat.entityInfo.position, GameHelp.GetOrder(cat.entityInfo.landId) - 1);
        if (!Fight.Current.Picture.Seen || cat.entityInfo.modelRender is not { } figure) return;
        Spring(cat, 0.4f);
        figure.FillStrength = 0.9f;
        figure.Object.Stage.Tweens.To(figure, () => figure.FillStrength, strength => figure.FillStrength = strength, 0, 0.3);
    }

    /// <summary>Presses the figure flat by a part of its height; it shoots up and comes to rest.</summary>
    public static void Spring(Entity cat, float depth)
    {
        if (!Fight.Current.Picture.Seen || cat.entityInfo.roleSpineGo is not { } figure) return;
        figure.KillTweens();
        figure.LocalScale = Vector3.One;
        figure.Stage.Tweens.Sequence(figure).Append(figure.ScaleTo(new Vector3(1 + depth, 1 - depth, 1), 0.07))
            .Append(figure.ScaleTo(new Vector3(1 - depth / 2, 1 + depth / 2, 1), 0.1)).Append(figure.ScaleTo(1, 0.2).Ease(Ease.OutBack));
    }
}
