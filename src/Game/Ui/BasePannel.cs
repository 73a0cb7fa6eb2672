using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Base of every screen. A screen owns one copy of its template, is made on its first opening and used again ever after:
/// closing hides it. On an opening it hears <see cref="OnInitData"/>, the first time <see cref="OnInitEvent"/>, then
/// <see cref="OnEnable"/>. One that is opened while it shows hears them again, without an <see cref="OnDisable"/> between.
/// </summary>
public abstract class BasePannel
{
    const string OpenSound = "4001", CloseSound = "1005";

    public string layerName = "", pannelName = "", pannelClass = "";
    public SceneObject? pannelNode;
    protected Canvas? currentCanvas;
    protected object? _datas;
    protected ScreenAnimation? _uiAnimation;
    NonCommomPanelSound? sounds;
    bool _isEnable, _isLoaded, _isAnimationInit, _isBound;

    /// <summary>Whether the screen is open.</summary>
    public bool isEnable => _isEnable;

    /// <summary>The one entry for the panel manager.</summary>
    public void OnInit(string layerName, string pannelName, string pannelClass, string resDir, object? datas, bool isShow)
    {
        (_datas, this.pannelClass, this.layerName, this.pannelName) = (datas, pannelClass, layerName, pannelName);
        if (!_isLoaded)
        {
            _isLoaded = true;
            pannelNode = ResManager.Instance.LoadRes(resDir + pannelName);
            pannelNode?.SetParent(UIManager.instance.Closed);
        }
        OnInitData(datas);
        // An opening that failed on its data must not leave a screen with dead buttons.
        if (!_isBound)
        {
            _isBound = true;
            OnInitEvent();
        }
        if (isShow) OnEnable();
    }

    /// <summary>Takes what the screen is opened with; finds its nodes the first time.</summary>
    public virtual void OnInitData(object? datas)
    {
        sounds = pannelNode?.Get<NonCommomPanelSound>();
        if (sounds is { playOpenSound: true }) GameSound.PlaySound(OpenSound, 1);
        if (_isAnimationInit) return;
        _isAnimationInit = true;
        _uiAnimation = pannelNode?.GetBelow<ScreenAnimation>();
    }

    /// <summary>Once, behind the first <see cref="OnInitData"/>: the place for listeners that stay.</summary>
    public virtual void OnInitEvent()
    {
        if (_uiAnimation == null) return;
        _uiAnimation.Left.Add(AnimationLeft);
        EventManager.AddListener(EventName.AnimatorClose, AnimatorClose);
    }

    /// <summary>Shows the screen above all others of its layer.</summary>
    public virtual void OnEnable()
    {
        if (pannelNode is not { } node) return;
        node.Active = true;
        UIManager.instance.GetLayer(layerName)?.AddChild(node);
        // Asked for again while it was going: it comes back.
        _uiAnimation?.Trigger("open");
        _isEnable = true;
    }

    public virtual void OnDisable()
    {
        if (pannelNode is not { } node) return;
        node.SetParent(UIManager.instance.Closed);
        node.Active = false;
        _isEnable = false;
        if (sounds is { playCloseSound: true }) GameSound.PlaySound(CloseSound, 1);
    }

    public virtual void SetCanvas() => currentCanvas = UIManager.instance.GetLayer(layerName)?.GetCanvas();

    public virtual void CloseAnimator() => _uiAnimation!.Trigger("close");

    /// <summary>Another player has signed in: forget what was shown.</summary>
    public virtual void ClearData() { }

    /// <summary>The language has changed: set all texts again.</summary>
    public virtual void SwitchLanguages() { }

    /// <summary>Closes the screen, after its animation if it has one. Made for close buttons.</summary>
    public void OnClose()
    {
        if (_uiAnimation != null) CloseAnimator();
        else GameUIManager.Instance.OnCloseModulePannel(pannelClass);
    }

    public bool HasPanelAbove() => UIManager.instance.HasPanelAbove(this);

    void AnimationLeft((string Event, string Template) left) => EventManager.Dispatch(left.Event, left.Template);

    void AnimatorClose(object? template)
    {
        if (template is string name && name == pannelName) GameUIManager.Instance.OnCloseModulePannel(pannelClass);
    }

    // Look-ups below the screen's root. A path that leads nowhere is logged: it is a fault of class or template.
    public SceneObject? FindGo(string path)
    {
        var node = pannelNode?.Find(path);
        if (node == null && pannelNode != null) Stage.Current.Log.WarnOnce($"{GetType().Name}: its template \"{pannelName}\" has no node \"{path}\"");
        return node;
    }

    public T? Find<T>(string path) where T : class
    {
        var node = FindGo(path);
        var part = node?.Get<T>();
        if (node != null && part == null) Stage.Current.Log.WarnOnce($"{GetType().Name}: \"{path}\" in its template \"{pannelName}\" is no {typeof(T).Name}");
        return part;
    }

    public Box? FindRectTransform(string path) => FindGo(path)?.Box;
    public Label? FindTextMeshPro(string path) => Find<Label>(path);

    /// <summary>Writes into a label.</summary>
    public void SetText(string path, string text)
    {
        if (FindTextMeshPro(path) is { } label) label.Text = text;
    }

    public Button? FindButton(string path) => Find<Button>(path);

    /// <summary>Binds a button for good.</summary>
    protected void Press(string path, Action act) => FindButton(path)?.Clicked.Add(act);

    public Image? FindImage(string path) => Find<Image>(path);
    public Toggle? FindToggle(string path) => Find<Toggle>(path);
    public Group? FindCanvasGroup(string path) => Find<Group>(path);
    public Slider? FindSlider(string path) => Find<Slider>(path);
    public TextInput? FindInputField(string path) => Find<TextInput>(path);
    public InterFaceClickDownUp? FindClikDownUp(string path) => Find<InterFaceClickDownUp>(path);
    public UICircularScrollView? FindUICircularScrollView(string path) => Find<UICircularScrollView>(path);
}
