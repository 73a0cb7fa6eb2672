using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Base of screens, and of the rows, strips and cells that they are made of. Override <see cref="Component.OnCreated"/>: it runs
/// once, before the first data, and is the place to find nodes, bind buttons and subscribe to events.
/// </summary>
public abstract class ScreenPart : Component
{
    /// <summary>Hears an event of <see cref="EventName"/> while this shows.</summary>
    protected void Hear(GameEvent what, Action act) => WhileShown(what, _ => act());

    /// <summary>Hears several events while this shows.</summary>
    protected void Hear(ReadOnlySpan<GameEvent> events, Action act)
    {
        foreach (var what in events) Hear(what, act);
    }

    /// <summary>Hears an event with its data while this shows.</summary>
    protected void Hear<T>(Event<T> what, Action<T> act) => WhileShown(what, payload => act((T)payload!));

    /// <summary>Hears an answer of the server, by its key, while this shows.</summary>
    protected void HearAnswer(string key, Action act) => WhileShown(key, _ => act());

    /// <summary>Hears, while this shows, of refused or lost requests of a kind, so that what was pressed can be pressed again.</summary>
    protected void HearRefused<TRequest>(Action<TRequest> act) => WhileShown(EventName.RequestRefused, Answers.IfRefused(act));

    /// <summary>Hears of refused or lost requests that have no record of their own, by the key of their answer.</summary>
    protected void HearRefused(string key, Action act) => WhileShown(EventName.RequestRefused, Answers.IfRefused(key, act));

    void WhileShown(string name, Action<object?> hear) =>
        WhileLive(() => EventManager.AddListener(name, hear), () => EventManager.RemoveListener(name, hear));

    /// <summary>Repeats something while this shows, from the next frame on.</summary>
    protected void Every(double seconds, Action act) => WhileLive(() => RepeatCall(act, 0, seconds), () => CancelRepeat(act));

    /// <summary>Sets what a press of a button does.</summary>
    protected void Press(string path, Action act) => FindButton(path).Clicked.Add(act);

    /// <summary>Sets what a press of this part does, if it is a button itself, like many cells.</summary>
    protected void Press(Action act) => Object.Get<Button>()?.Clicked.Add(act);

    /// <summary>Sets what several buttons do, like the two that close most windows.</summary>
    protected void Press(ReadOnlySpan<string> paths, Action act)
    {
        foreach (var path in paths) Press(path, act);
    }

    /// <summary>Sets what a tab opens when it is chosen.</summary>
    protected void Tab(string path, Action open) => FindToggle(path).Changed.Add(on =>
    {
        if (on) open();
    });

    public void SetText(string path, string text) => FindTextMeshPro(path).Text = text;

    /// <summary>Writes a text of the language table with the values for its placeholders.</summary>
    public void Say(string path, int textId, params object[] values) => SetText(path, Text(textId, values));

    /// <summary>Shows a picture; keeps the old one when it doesn't exist.</summary>
    public void SetSprite(string path, string picture) => UIUtils.SetSprite(FindImage(path), picture);

    /// <summary>Shows a picture that a row may name; without one its place is hidden.</summary>
    public void ShowPicture(string path, string picture)
    {
        SetActive(path, picture.Length > 0);
        if (picture.Length > 0) SetSprite(path, picture);
    }

    /// <summary>Shows the picture of an item.</summary>
    public void SetIcon(string path, int itemId) => UIUtils.SetIcon(FindImage(path), itemId);

    public void SetActive(string path, bool shown) => FindGo(path).Active = shown;

    /// <summary>
    /// A node by its path below this one. A missing one is a fault of class or template: it is logged and replaced by a hidden
    /// node, so that everything else works.
    /// </summary>
    public SceneObject FindGo(string path)
    {
        if (Object.Find(path) is { } found) return found;
        Object.Stage.Log.WarnOnce($"{GetType().Name}: its template has no node \"{path}\"");
        var node = Object;
        foreach (var name in path.Split('/')) node = node.Find(name) ?? new SceneObject(name, node) { Active = false };
        return node;
    }

    /// <summary>A component of a node below this one; like <see cref="FindGo"/>, never null.</summary>
    public T Find<T>(string path) where T : Component, new()
    {
        var node = FindGo(path);
        if (node.Get<T>() is { } found) return found;
        Object.Stage.Log.WarnOnce($"{GetType().Name}: the node \"{path}\" in its template has no {typeof(T).Name}");
        return node.Add<T>();
    }

    public Box FindRectTransform(string path) => FindGo(path).Box;
    public Label FindTextMeshPro(string path) => Find<Label>(path);
    public Button FindButton(string path) => Find<Button>(path);
    public Image FindImage(string path) => Find<Image>(path);
    public Toggle FindToggle(string path) => Find<Toggle>(path);
    public Group FindCanvasGroup(string path) => Find<Group>(path);
    public Slider FindSlider(string path) => Find<Slider>(path);
    public TextInput FindInputField(string path) => Find<TextInput>(path);
    public InterFaceClickDownUp FindClikDownUp(string path) => Find<InterFaceClickDownUp>(path);
    public UICircularScrollView FindUICircularScrollView(string path) => Find<UICircularScrollView>(path);
}
