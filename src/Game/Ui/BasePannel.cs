using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Base of every screen: a component of its template's topmost node. A screen is made on its first opening and then reused.
/// It gets <see cref="Component.OnCreated"/> once, then on each opening <see cref="OnInitData"/> and <see cref="OnEnable"/>,
/// even if it already shows, and <see cref="OnDisable"/> when it closes. Overrides needn't call the base.
/// </summary>
public abstract class BasePannel : ScreenPart
{
    ScreenAnimation? _uiAnimation;
    PopIn? window;
    NonCommomPanelSound? sounds;

    /// <summary>The name by which it is opened.</summary>
    public ScreenName Screen { get; private set; } = null!;

    /// <summary>The layer on which it shows.</summary>
    public string layerName { get; private set; } = "";

    /// <summary>Whether the screen is open.</summary>
    public bool isEnable { get; private set; }

    /// <summary>The topmost node of its template.</summary>
    public SceneObject pannelNode => Object;

    /// <summary>Takes what the screen is opened with, before it shows.</summary>
    public virtual void OnInitData(object? datas) { }

    /// <summary>Called on each opening, once the screen shows.</summary>
    public virtual void OnEnable() { }

    /// <summary>Called when the screen has closed.</summary>
    public virtual void OnDisable() { }

    /// <summary>
    /// Forgets what was shown. Called when a player has signed in: perhaps the same one after a lost connection, with the screen
    /// still open.
    /// </summary>
    public virtual void ClearData() { }

    /// <summary>Rewrites the texts in a new language. Only screens that may be open below the settings need this.</summary>
    public virtual void SwitchLanguages() { }

    /// <summary>Closes the screen, after its closing animations if any. For close buttons.</summary>
    public void OnClose()
    {
        Action leave = _uiAnimation == null ? Hide : _uiAnimation.Close;
        if (window == null) leave();
        else window.Leave(leave);
    }

    /// <summary>Whether the player has closed the screen, though its <see cref="ScreenAnimation"/> still shows it for a moment.</summary>
    protected bool IsClosing => _uiAnimation is { IsClosing: true };

    public bool HasPanelAbove() => UIManager.instance.HasPanelAbove(this);

    /// <summary>Called once, after <see cref="Component.OnCreated"/>.</summary>
    internal void Initialize(ScreenName screen)
    {
        Screen = screen;
        sounds = Object.Get<NonCommomPanelSound>();
        _uiAnimation = Object.GetInChildren<ScreenAnimation>();
        window = Object.GetInChildren<PopIn>();
        _uiAnimation?.Closed.Add(Hide);
        _uiAnimation?.Closed.Add(() => EventName.AnimatorClose.Raise(screen.Name));
    }

    internal void Show(string layer, object? datas)
    {
        TakeData(datas);
        layerName = layer;
        if (sounds is { playOpenSound: true }) GameSound.PlaySound(SoundIds.WindowOpens, 1);
        OnInitData(datas);
        UIManager.instance.GetLayer(layer)!.AddChild(Object);
        if (isEnable) foreach (var cover in Object.GetAllInChildren<Cover>()) cover.ComeToFront();
        Object.Active = true;
        // A screen that is opened again while it closes comes back.
        _uiAnimation?.Reopen();
        window?.Reopen();
        isEnable = true;
        OnEnable();
    }

    /// <summary>Takes the data that the screen is opened with, and refuses a wrong type.</summary>
    private protected virtual void TakeData(object? datas) { }

    /// <summary>Closes the screen at once.</summary>
    internal void Hide()
    {
        if (!isEnable) return;
        isEnable = false;
        Object.SetParent(UIManager.instance.Closed);
        Object.Active = false;
        if (sounds is { playCloseSound: true }) GameSound.PlaySound(SoundIds.WindowCloses, 1);
        OnDisable();
    }
}

/// <summary>A screen that is always opened with data of one type.</summary>
public abstract class BasePannel<TData> : BasePannel
{
    /// <summary>What the screen was opened with last.</summary>
    protected TData Data { get; private set; } = default!;

    private protected override void TakeData(object? datas) =>
        Data = datas is TData data
            ? data : throw new ArgumentException($"{Screen} has to be opened with a {typeof(TData).Name}, not with {datas ?? "nothing"}");
}
