namespace Starstack.Game;

/// <summary>A chest on a progress bar: closed, shaking once it can be opened, and open afterwards.</summary>
public abstract class ProgressChest : ScreenPart
{
    /// <param name="golden">For the last chest.</param>
    protected void ShowChest(bool golden, bool ready, bool taken)
    {
        SetSprite("box", $"icons/chest-{(golden ? "gold" : "silver")}{(taken ? "-open" : "")}");
        Find<ChestContinuousShake>("box").Shakes = ready;
        SetActive("light", ready);
        SetActive("dot", ready);
        SetActive("check", taken);
    }
}
