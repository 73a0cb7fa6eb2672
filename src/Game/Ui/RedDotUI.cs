using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A badge: its image shows while something waits on its path.</summary>
public class RedDotUI : Component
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

    /// <summary>How much waits.</summary>
    public virtual int Count => RedDotManager.instance.GetCount(Path);

    public void Refresh()
    {
        int count = Count;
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
