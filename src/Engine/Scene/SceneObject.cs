namespace Starstack.Engine;

/// <summary>
/// One node of the scene: a name, a place and components, under a parent. The same class serves for a cat on the board, a button on
/// a screen and an invisible manager.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;

    /// <summary>Creates an empty object, at the top of the tree when no parent is given.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, parent, false) { }

    internal SceneObject(string name, SceneObject? parent, bool asleep)
    {
        Name = name;
        Stage = Stage.Current;
        Id = Stage.NextId();
        Asleep = asleep;
        if (!asleep) parent = parent.OrNone() ?? Stage.Root;
        if (parent == null) return;
        Parent = parent;
        parent.children.Add(this);
        Layer = parent.Layer;
        Shown = !asleep && parent.Shown;
    }

    /// <summary>Creates an object that covers the frame, as the base of a screen: its units are the frame's pixels.</summary>
    public static SceneObject OverFrame(string name)
    {
        var node = new SceneObject(name) { Layer = ObjectLayers.UI, LocalPosition = new(Camera.Frame / 2, 0) };
        node.Box.Size = Camera.Frame;
        return node;
    }

    /// <summary>Unique for the run and never used again.</summary>
    public int Id { get; }

    public string Name { get; set; }

    /// <summary>A word by which code finds or identifies it.</summary>
    public string? Tag { get; set; }

    /// <summary>The object layer: what rays and pointers tell apart (<see cref="ObjectLayers"/>).</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public bool Destroyed { get; private set; }

    /// <summary>The game that the object belongs to.</summary>
    public Stage Stage { get; }

    /// <summary>Whether the object and all its parents are active.</summary>
    public bool Shown
    {
        get;
        private set
        {
            field = value;
            if (value) ShownAt = Stage.Clock.RealTime;
        }
    }

    /// <summary>The real time at which it was last shown.</summary>
    internal double ShownAt { get; private set; }

    /// <summary>The value of <see cref="Stage.Hidings"/> when it was last hidden: tells one showing from the next.</summary>
    internal int LastHiding { get; private set; }

    /// <summary>Whether the object is part of a template, which holds values but never runs. Copies are awake.</summary>
    internal bool Asleep { get; set; }

    /// <summary>The object's own switch; whether it shows depends on its parents, too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            active = value;
            UpdateShown();
        }
    }

    /// <summary>Names from the top of the tree down, for messages.</summary>
    public string Path => Parent is { Parent: not null } ? $"{Parent.Path}/{Name}" : Name;

    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Layouts.Touch(Parent);
        }
    }

    public void SetFirst() => Index = 0;
    public void SetLast() => Index = int.MaxValue;

    /// <summary>
    /// Moves the object under another parent, as its last child. Local values stay (anchored position and size for rectangles), or,
    /// with <paramref name="keepWorld"/>, its place in the world.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (Destroyed) return;
        parent = parent.OrNone() ?? Stage.Root;
        if (parent == Parent) { SetLast(); return; }
        if (Contains(parent)) throw new InvalidOperationException($"{Path} can't be moved into itself");
        var seen = keepWorld ? Placing.Of(this) : default;
        if (Parent != null)
        {
            Parent.children.Remove(this);
            Layouts.Touch(Parent);
        }
        Parent = parent;
        parent.children.Add(this);
        Invalidate();
        if (keepWorld) seen.Restore(this);
        Layouts.Touch(parent);
        UpdateShown();
    }

    /// <summary>Whether an object is this one or below it.</summary>
    public bool Contains(SceneObject? node)
    {
        for (; node != null; node = node.Parent)
            if (node == this) return true;
        return false;
    }

    /// <summary>Finds a descendant by its path ("a/b/c"), hidden ones too; letter case and blanks count.</summary>
    public SceneObject? Find(string path)
    {
        var node = this;
        var rest = path.AsSpan();
        while (node != null && rest.Length > 0)
        {
            int cut = rest.IndexOf('/');
            var name = cut < 0 ? rest : rest[..cut];
            rest = cut < 0 ? [] : rest[(cut + 1)..];
            node = node.Child(name);
        }
        return node;
    }

    SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    /// <summary>This object and all below it, in the order of the tree.</summary>
    public IEnumerable<SceneObject> Descendants()
    {
        yield return this;
        for (int i = 0; i < children.Count; i++)
            foreach (var node in children[i].Descendants()) yield return node;
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        if (Asleep) return component;
        component.RunCreated();
        component.NotifyShown();
        return component;
    }

    /// <summary>The first component of a kind on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a kind here or below, hidden objects included.</summary>
    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>() is { } found) return found;
        return null;
    }

    /// <summary>All components of a kind here and below, in the order of the tree, hidden objects included.</summary>
    public IEnumerable<T> GetAllInChildren<T>() where T : class =>
        Descendants().SelectMany(node => node.components.ToArray()).OfType<T>();

    /// <summary>The nearest component of a kind, here or on a parent.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Destroys the object and all below it at the end of the frame; until then it is a child like any other.</summary>
    public void Destroy()
    {
        if (!Destroyed) Stage.Doom(this);
    }

    public void DestroyNow()
    {
        if (Destroyed) return;
        while (children.Count > 0) children[^1].DestroyNow();
        // Some remove themselves or others when called.
        for (int i = components.Count - 1; i >= 0; i = Math.Min(i, components.Count) - 1) components[i].RunDestroyed();
        Destroyed = true;
        Shown = false;
        if (Parent == null) return;
        Parent.children.Remove(this);
        Layouts.Touch(Parent);
        Parent = null;
    }

    /// <summary>Copies this object and all below it, with their current values, as the last child of a parent.</summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var copies = new Dictionary<object, object>();
        var copy = CopyNodes(parent ?? Stage.Root, copies);
        foreach (var (from, to) in copies)
            if (from is Component source)
                ComponentFields.Of(source.GetType()).Copy(source, (Component)to, o => copies.GetValueOrDefault(o, o));
        copy.Wake();
        return copy;
    }

    SceneObject CopyNodes(SceneObject parent, Dictionary<object, object> copies)
    {
        var copy = new SceneObject(Name, parent, asleep: true) { Tag = Tag, Layer = Layer, active = active };
        copy.CopyPlace(this);
        copies[this] = copy;
        foreach (var component in components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Object = copy;
            copy.components.Add(twin);
            copies[component] = twin;
        }
        foreach (var child in children) child.CopyNodes(copy, copies);
        return copy;
    }

    /// <summary>Turns a filled tree into living objects: all are created before the first is shown.</summary>
    void Wake()
    {
        foreach (var node in Descendants())
        {
            node.Asleep = false;
            node.Shown = node.active && node.Parent!.Shown;
        }
        foreach (var node in Descendants().ToArray())
            for (int i = 0; i < node.components.Count; i++) node.components[i].RunCreated();
        NotifyShown();
        Layouts.Touch(this);
    }

    internal void Forget(Component component) => components.Remove(component);

    void UpdateShown()
    {
        if (Asleep) return;
        SetShown(active && Parent is { Shown: true });
        NotifyShown();
        if (Parent != null) Layouts.Touch(Parent);
    }

    void SetShown(bool shown)
    {
        if (Shown == shown) return;
        Shown = shown;
        if (!shown) LastHiding = ++Stage.Hidings;
        foreach (var child in children) child.SetShown(shown && child.active);
    }

    void NotifyShown()
    {
        Each(components, static component => component.NotifyShown());
        Each(children, static child => child.NotifyShown());
    }

    /// <summary>Calls all members of a list. If a call moves or removes some, it starts again: members ignore repeats.</summary>
    static void Each<T>(List<T> list, Action<T> tell) where T : class
    {
        for (int i = 0; i < list.Count; i++)
        {
            var member = list[i];
            tell(member);
            if (i >= list.Count || list[i] != member) i = -1;
        }
    }

    /// <summary>Shows the object as the stage's root, the only shown one without a parent.</summary>
    internal SceneObject AsRoot()
    {
        Shown = true;
        return this;
    }

    public override string ToString() => $"{Name} ({Id})";
}
