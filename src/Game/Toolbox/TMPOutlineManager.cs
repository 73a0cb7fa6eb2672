using System.Runtime.CompilerServices;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Gives a label another outline for a while, then its own back.</summary>
public sealed class TMPOutlineManager : MonoSingleton<TMPOutlineManager>
{
    sealed record OutlineSettings(Color color, float width);

    /// <summary>The labels' own outlines. It keeps no label alive.</summary>
    readonly ConditionalWeakTable<Label, OutlineSettings> own = [];

    public void SetOutlineColor(Label? label, float r, float g, float b, float width) =>
        SetOutlineColor(label, new Color(r, g, b, 1), width);

    /// <summary>Gives a label an outline until <see cref="ResetOutlineColor"/>. The width is that of <see cref="Label.Outline"/>.</summary>
    public void SetOutlineColor(Label? label, Color color, float width)
    {
        if (label.Alive() && own.TryAdd(label, new OutlineSettings(label.OutlineColor, label.Outline)))
            (label.OutlineColor, label.Outline) = (color, width);
    }

    public void ResetOutlineColor(Label? label)
    {
        if (label.Alive() && own.Remove(label, out var before)) (label.OutlineColor, label.Outline) = (before.color, before.width);
    }
}
