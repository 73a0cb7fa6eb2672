using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A plain rising text, such as the coins gained.</summary>
public sealed class PromptTextComponent : RisingText
{
    const float _skillOffsetX = 0.0788f;

    /// <summary>Half the width of the word.</summary>
    public float AdjustTextPosition() => (textInstance?.PreferredWidth ?? 0) / 2;

    /// <summary>Shows a word in its label's colour, centred a little to the left of the place.</summary>
    public void PlaySkillFloatText(string message, Vector3 start)
    {
        if (textInstance == null) return;
        textInstance.Text = message; // the next line needs its width
        Play(message, start with { X = start.X - AdjustTextPosition() - _skillOffsetX }, textInstance.Color);
    }

    public void PlayAttributesFloatText(string message, Vector3 start, Color color)
    {
        if (textInstance == null) return;
        textInstance.Text = message; // the next line needs its width
        Play(message, start with { X = IBoardText.OnScreen(start.X, 0, textInstance.PreferredWidth) }, color);
    }
}
