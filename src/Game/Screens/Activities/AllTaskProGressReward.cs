using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chest that opens for the points of tasks.</summary>
public sealed class AllTaskProGressReward : ScreenPart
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
        bool ready = state == Collection.IsCanCollection, taken = state == Collection.IsHaveCollection;
        var box = FindImage("box");
        UIUtils.SetSprite(box, $"icons/chest-{(golden ? "gold" : "silver")}{(taken ? "-open" : "")}");
        box.Object.LocalScale = new Vector3(golden ? Golden : 1);
        Find<ChestContinuousShake>("box").Shakes = ready;
        SetActive("light", ready);
        SetActive("dot", ready);
        SetActive("check", taken);
        SetText("pointNum", $"{points}");
    }
}
