using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a name: its outline shows the quality of what it names.</summary>
public sealed class SetColorQuality : Component
{
    /// <summary>From quality 2 on; the lowest has the usual one.</summary>
    public Color[] outlines = [];

    Color usual;

    protected override void OnCreated() => usual = Object.Get<Label>()!.OutlineColor;

    public void Show(string name, int quality)
    {
        var label = Object.Get<Label>()!;
        label.Text = name;
        label.OutlineColor = outlines.ElementAtOrDefault(quality - 2) is { A: > 0 } own ? own : usual;
    }
}
