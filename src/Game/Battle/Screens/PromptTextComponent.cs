using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A plain word, such as a gain of coins.</summary>
public sealed class PromptTextComponent : RisingText
{
    public void PlayAttributesFloatText(string message, Vector3 start, Color color)
    {
        if (textInstance == null) return;
        textInstance.Text = message; // its width counts
        Play(message, start with { X = IBoardText.OnScreen(start.X, 0, textInstance.PreferredWidth) }, color);
    }
}
