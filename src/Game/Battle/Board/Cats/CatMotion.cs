using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// How a cat answers the player's hand: it is lifted, lands, flies home, merges. It is given its tile first, then moves there.
/// </summary>
static class CatMotion
{
    /// <summary>Shows that the finger picks it up.</summary>
    public static void Lift(Entity cat)
    {
        cat.entityInfo.entityGo?.Lift();
        cat.SetBarNode(false);
        cat.SetOrder(WorldVisual.AboveScreens);
    }

    /// <summary>Puts it on a tile, and shows how it gets there.</summary>
    public static void MoveTo(Entity cat, int landId)
    {
        var from = cat.At;
        cat.UpdateLandId(landId);
        Fly(cat, from);
    }

    /// <summary>Flies it back to its own tile.</summary>
    public static void GoHome(Entity cat) => Fly(cat, cat.At);

    static void Fly(Entity cat, Vector3 from)
    {
        if (cat.entityInfo.entityGo is not { } node) return;
        node.KillTweens();
        cat.ResetPos();
        ShowBar(cat);
        cat.SetOrder();
        if (node.FlyFrom(from) is not { } flight) return;
        cat.SetOrder(GameGlobalVar.dragRenderSort);
        flight.OnDone(() =>
        {
            cat.SetOrder();
            Spring(cat, 0.15f);
        });
    }

    /// <summary>Makes two cats back off and run into each other, on the tile of the one that stays.</summary>
    public static void PlayMerge(Entity staying, Entity merged, Action done)
    {
        if (staying.entityInfo.entityGo is not { } node || merged.entityInfo.entityGo is not { } other) return;
        foreach (var cat in (ReadOnlySpan<Entity>)[staying, merged])
        {
            cat.Hold(HeldBy.Merge);
            cat.SetBarNode(false);
            cat.SetOrder(GameGlobalVar.dragRenderSort);
        }
        CarryMotion.PlayMerge(node, other, staying.entityInfo.position).OnDone(() =>
        {
            staying.LetGo(HeldBy.Merge);
            staying.SetOrder();
            ShowBar(staying);
            done();
        });
    }

    static void ShowBar(Entity cat) => cat.SetBarNode(!cat.entityInfo.IsOnShelf);

    /// <summary>Makes it flash and spring up when it has gained a star.</summary>
    public static void Pop(Entity cat)
    {
        GameEntityManager.instance.ShowEntityCallEffect(cat.entityInfo.position, ConstConfig.anime_merge,
            GameHelp.GetOrder(cat.entityInfo.landId) - 1);
        if (!Fight.Current.Picture.Seen || cat.entityInfo.modelRender is not { } figure) return;
        Spring(cat, 0.4f);
        figure.FillStrength = 0.9f;
        figure.Object.Stage.Tweens.To(figure, () => figure.FillStrength, strength => figure.FillStrength = strength, 0, 0.3);
    }

    /// <summary>Squashes the figure by a part of its height; it springs up and comes to rest.</summary>
    public static void Spring(Entity cat, float depth)
    {
        if (!Fight.Current.Picture.Seen || cat.entityInfo.roleSpineGo is not { } figure) return;
        figure.KillTweens();
        figure.LocalScale = Vector3.One;
        figure.Stage.Tweens.Sequence(figure).Append(figure.ScaleTo(new Vector3(1 + depth, 1 - depth, 1), 0.07))
            .Append(figure.ScaleTo(new Vector3(1 - depth / 2, 1 + depth / 2, 1), 0.1)).Append(figure.ScaleTo(1, 0.2).Ease(Ease.OutBack));
    }
}
