using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

public enum DropItemType { money = 1, equip = 2, other = 3 }

/// <summary>
/// What monsters drop. It lies around until the round is over, then flies to the player. These are only pictures:
/// the level gives players what they stand for.
/// </summary>
public sealed class ItemDropManager : Singleton<ItemDropManager>
{
    /// <summary>Drops on the ground hide no unit; in flight they hide all units.</summary>
    const int Lying = GameGlobalVar.effectSortMin, Flying = GameGlobalVar.effectSortMax;

    const int Tries = 1000;
    const float Apart = 1, Leap = 0.9f;
    const double LeapTime = 0.35;

    /// <summary>The share of its flight after which a piece points to where it flies.</summary>
    const double Tilting = 0.6;

    readonly List<(DropItemType Kind, SceneObject Icon)> lying = [];

    /// <summary>Whether something has been dropped in this round, even if it no longer lies there.</summary>
    public bool IsDropItem { get; private set; }

    /// <summary>Drops some pieces of an item, which leap to places around a point.</summary>
    public void AddItemDrop(Vector3 at, int count, int itemId, DropItemType kind, float scale)
    {
        if (count < 1) return;
        IsDropItem = true;
        if (!Fight.Current.Picture.Seen
            || ResManager.Instance.LoadSprite(ConstConfig.iconRoot + item.Get(itemId)?.icon) is not { } picture) return;
        foreach (var place in GenerateNonOverlappingPositions(at, count))
        {
            var icon = new SceneObject("dropItem", State.EffectNode)
            {
                Position = at, LocalScale = new Vector3(scale), LocalAngle = Stage.Current.LooksRandom.Range(0, 360f),
            };
            var render = icon.Add<WorldSprite>();
            (render.Sprite, render.Order) = (picture, Lying);
            icon.MoveAlong([Vector3.Lerp(at, place, 0.5f) + new Vector3(0, Leap, 0), place], LeapTime);
            lying.Add((kind, icon));
        }
    }

    /// <summary>Places that lie apart from each other; fewer than asked for if there is no room.</summary>
    static List<Vector3> GenerateNonOverlappingPositions(Vector3 at, int count)
    {
        var (random, places) = (Stage.Current.LooksRandom, new List<Vector3>());
        for (int tries = 0; tries < Tries && places.Count < count; tries++)
        {
            var (sin, cos) = MathF.SinCos(random.Range(0, MathF.Tau));
            var place = at + new Vector3(cos, sin, 0) * random.Range(0, GameGlobalVar.levelDropItemRadius);
            if (places.TrueForAll(taken => Vector3.Distance(taken, place) >= Apart)) places.Add(place);
        }
        return places;
    }

    /// <summary>Has all pieces of a kind turn and fly to a point of the world. Gear flies straight up or down.</summary>
    public void OnTriggerCollectItem(DropItemType kind, Vector3 to, double seconds)
    {
        foreach (var (_, icon) in lying.Where(drop => drop.Kind == kind))
        {
            var goal = kind == DropItemType.equip ? to with { X = icon.Position.X } : to;
            var way = goal - icon.Position;
            icon.Get<WorldSprite>()!.Order = Flying;
            icon.MoveTo(goal, seconds).Ease(Ease.InCirc).OnDone(icon.Destroy);
            icon.TurnTo(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, seconds * Tilting, fullWay: true).Ease(Ease.Linear);
        }
        lying.RemoveAll(drop => drop.Kind == kind);
    }

    /// <summary>Removes all drops when the next round begins or the level is left.</summary>
    public void OnClearAll()
    {
        foreach (var (_, icon) in lying) icon.Destroy();
        lying.Clear();
        IsDropItem = false;
    }

    public override void Dispose() => OnClearAll();
}
