using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>On a row or grid of cells: shows items there, which pop in one after the other.</summary>
public sealed class RewardAmin : Component
{
    const float Smallest = 0.2f;

    /// <summary>Seconds from one item to the next, and for each to grow.</summary>
    public float times = 0.1f, Scaletimes = 0.2f;

    public List<ItemCell> Show(IEnumerable<itemInfo> items)
    {
        var cells = Object.ShowItems(items);
        // The last rewards may have been scrolled.
        Object.GetInParents<ScrollArea>()?.Position = Vector2.UnitY;
        for (int i = 0; i < cells.Count; i++) Reveal(cells[i].Object, (i + 1) * times);
        return cells;
    }

    void Reveal(SceneObject cell, double wait)
    {
        cell.KillTweens();
        cell.LocalScale = default;
        cell.Stage.Tweens.Sequence(cell).Wait(wait)
            .Call(() => cell.LocalScale = new(Smallest))
            .Append(cell.ScaleTo(1, Scaletimes).Ease(Ease.Linear));
    }
}
