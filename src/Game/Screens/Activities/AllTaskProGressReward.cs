using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chest opened by points from tasks.</summary>
public sealed class AllTaskProGressReward : ProgressChest
{
    const float Golden = 1.18f;

    /// <summary>Called when the chest is pressed.</summary>
    public Action<AllTaskProGressReward>? Pressed;

    public task_progress currentProgress { get; private set; } = null!;

    protected override void OnCreated() => Press(() => Pressed?.Invoke(this));

    /// <param name="golden">For the last chest of a day or week, and for all chests of achievements.</param>
    /// <param name="points">The number below it.</param>
    public void Show(task_progress row, bool golden, int points)
    {
        currentProgress = row;
        var state = TowerData.Instance.BoxState(row);
        ShowChest(golden, ready: state == Collection.IsCanCollection, taken: state == Collection.IsHaveCollection);
        FindGo("box").LocalScale = new Vector3(golden ? Golden : 1);
        SetText("pointNum", $"{points}");
    }
}
