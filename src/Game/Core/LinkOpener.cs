using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a label: a tap on one of its links opens it.</summary>
public sealed class LinkOpener : Component, IClicked
{
    void IClicked.OnClicked(PointerPress press)
    {
        if (Object.Get<Label>()?.LinkAt(press.Position) is { } link) UIUtils.OpenLink(link);
    }
}
