using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Chooses how many: the word "count-choice" of the templates.</summary>
public sealed class CountChoice : ScreenPart
{
    Slider slider = null!;
    int least, most;

    /// <summary>Whether to write "2/5" in place of "2".</summary>
    public bool showsMost;

    public int Count { get; private set; }

    /// <summary>Runs after each choice, the first one too.</summary>
    public Action<int>? Chosen;

    protected override void OnCreated()
    {
        slider = FindSlider("slider");
        slider.Changed.Add(value => Choose((int)value));
        Press("less", () => Choose(Count - 1));
        Press("more", () => Choose(Count + 1));
    }

    /// <summary>Offers from 1 to this many, starting with 1. With 0 there is nothing to choose.</summary>
    public void Offer(int upTo)
    {
        (least, most) = (Math.Min(1, upTo), upTo);
        (slider.Min, slider.Max, slider.Interactable) = (0, most, most > 1);
        FindButton("less").Interactable = FindButton("more").Interactable = most > 1;
        Choose(least);
    }

    void Choose(int count)
    {
        Count = Math.Clamp(count, least, most);
        slider.SetSilently(Count);
        SetText("count", showsMost ? $"{Count}/{most}" : $"{Count}");
        Chosen?.Invoke(Count);
    }
}
