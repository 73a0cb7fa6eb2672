using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chest that opens for the points of tasks.</summary>
public sealed class AllTaskProGressReward : ProgressChest
{
    const float Golden = 1.18f;

    /// <summary>Hears a press, with the chest.</summary>
    public Action<AllTaskProGressReward>? Pressed;

    public task_progress currentProgress { get; private set; } = null!;

    protected override void OnCreated() => Press(() => Pressed?.Invoke(this));

    /// <param name="golden">The last one of its kind.</param>
    /// <param name="points">What stands below it.</param>
    public void Show(task_progress row, bool golden, int points)
    {
        currentProgress = row;
        var state = TowerData.Instance.BoxState(row);
        ShowChest(golden, ready: state == Collection.IsCanCollection, taken: state == Collection.IsHaveCollection);
        FindGo("box").LocalScale = new Vector3(golden ? Golden : 1);
        SetText("pointNum", $"{points}");
    }
}
