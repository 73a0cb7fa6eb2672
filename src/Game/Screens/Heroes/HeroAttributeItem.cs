using Starstack.Engine;

namespace Starstack.Game;

/// <summary>One of a hero's attributes, with what the next level adds to it.</summary>
public sealed class HeroAttributeItem : ScreenPart
{
    Label typeNumText = null!;
    (int Value, int Change) shown;

    protected override void OnCreated() => typeNumText = FindTextMeshPro("typeNumText");

    /// <param name="change">Less than 1 isn't shown.</param>
    /// <param name="counts">Whether the number counts to the new value instead of jumping to it.</param>
    public void UpdateUI(int value, int change, bool counts = false)
    {
        // Lets a running count go on.
        if (shown == (value, change)) return;
        typeNumText.CountTo(counts ? shown.Value : value, value, now =>
            now.ToFormattedString() + (change >= 1 ? $" <size=30>{$"+{change.ToFormattedString()}".InGreen()}</size>" : ""));
        shown = (value, change);
    }

    public void UpdateUI(string text)
    {
        typeNumText.KillTweens();
        typeNumText.Text = text;
    }
}
