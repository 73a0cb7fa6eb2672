using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A badge: its image shows while something waits on its path.</summary>
public sealed class RedDotUI : Component
{
    public string Path = "";
    public Image? _icon;

    /// <summary>Shows the number of waiting things, where the badge has room for it.</summary>
    public Label? Number;

    public void SetPath(string path)
    {
        Path = path;
        Refresh();
    }

    protected override void OnCreated()
    {
        _icon ??= Object.Get<Image>();
        Refresh();
        RedDotManager.instance.OnUpdate += OnRedDotUpdate;
    }

    protected override void OnDestroyed() => RedDotManager.instance.OnUpdate -= OnRedDotUpdate;

    public void Refresh()
    {
        int count = RedDotManager.instance.GetCount(Path);
        if (_icon.Alive()) _icon.Enabled = count > 0;
        if (!Number.Alive()) return;
        Number.Enabled = count > 0;
        Number.Text = count.ToString();
    }

    void OnRedDotUpdate(string changed)
    {
        if (changed.StartsWith(Path, StringComparison.Ordinal) || Path.StartsWith(changed, StringComparison.Ordinal)) Refresh();
    }
}
