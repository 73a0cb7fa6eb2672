namespace Starstack.Game;

/// <summary>A chest on a bar of progress: closed, restless as soon as it may be opened, and empty afterwards.</summary>
public abstract class ProgressChest : ScreenPart
{
    /// <param name="golden">The last one of its kind.</param>
    protected void ShowChest(bool golden, bool ready, bool taken)
    {
        SetSprite("box", $"icons/chest-{(golden ? "gold" : "silver")}{(taken ? "-open" : "")}");
        Find<ChestContinuousShake>("box").Shakes = ready;
        SetActive("light", ready);
        SetActive("dot", ready);
        SetActive("check", taken);
    }
}
