namespace Engine;

/// <summary>
/// A node of the scene: a name, a place, components and children. One that has no scene is only being built: none of its hooks run.
/// </summary>
public sealed class SceneObject : EngineObject
{
    internal readonly List<SceneObject> children = [];
    internal readonly List<Component> components = [];
    bool activeSelf = true;

    public SceneObject(string name)
    {
        Name = name;
        Box = new Box(this);
    }

    /// <summary>A new object under a parent, or at the top of the active scene.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null)
    {
        var made = new SceneObject(name);
        made.SetParent(parent);
        return made;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Box Box { get; }

    /// <summary>Null at the top of a scene.</summary>
    public SceneObject? Parent => Holder is { IsSceneRoot: false } ? Holder : null;

    /// <summary>The node above, also where that is the scene's own root.</summary>
    internal SceneObject? Holder { get; private set; }

    internal bool IsSceneRoot { get; init; }

    public Scene? Scene { get; internal set; }

    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Switched on itself; whether it really is active depends on its parents too.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set
        {
            if (activeSelf == value) return;
            activeSelf = value;
            World.Current.Lifecycle.Refresh(this);
        }
    }

    /// <summary>Active with all its parents, in a scene.</summary>
    public bool Active { get; internal set; }

    // Components that drawing and layout ask for at every node.
    internal Graphic? Graphic;
    internal Canvas? Canvas;
    internal Group? Group;
    internal Clip? Clip;
    internal ILayout? Layout;

    public string Path => Parent == null ? Name : Parent.Path + "/" + Name;

    public int SiblingIndex
    {
        get => Holder?.children.IndexOf(this) ?? 0;
        set
        {
            if (Holder == null || Gone) return;
            var siblings = Holder.children;
            value = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings[value] == this) return;
            siblings.Remove(this);
            siblings.Insert(value, this);
            Holder.Box.LayoutChanged();
            World.Current.Redraw();
        }
    }

    public void ToFirst() => SiblingIndex = 0;
    public void ToLast() => SiblingIndex = int.MaxValue;

    /// <summary>Moves it under another parent, as last child; without a parent, to the top of the active scene.</summary>
    /// <param name="keepWorld">keep the place on the screen, in place of the place within the parent</param>
    public void SetParent(SceneObject? parent, bool keepWorld = false) => Attach(parent ?? World.Current.Scenes.Active.Root, keepWorld);

    internal void Attach(SceneObject holder, bool keepWorld)
    {
        if (Gone) return;
        if (holder.Gone) throw new InvalidOperationException($"{Name} can't move under {holder.Name}, which is destroyed");
        for (var above = holder; above != null; above = above.Holder)
            if (above == this) throw new InvalidOperationException($"{Name} can't move under itself");
        if (holder == Holder)
        {
            ToLast();
            return;
        }
        var place = keepWorld ? Box.WorldPlace : default;
        Holder?.children.Remove(this);
        Holder?.Box.LayoutChanged();
        Holder = holder;
        holder.children.Add(this);
        SetScene(holder.Scene);
        Box.Invalidate();
        if (keepWorld) Box.WorldPlace = place;
        holder.Box.LayoutChanged();
        World.Current.Redraw();
        World.Current.Lifecycle.Refresh(this);
    }

    void SetScene(Scene? scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        foreach (var child in children) child.SetScene(scene);
    }

    internal void Detach()
    {
        Holder?.children.Remove(this);
        Holder?.Box.LayoutChanged();
    }

    /// <summary>Lets it survive every later change of scene.</summary>
    public void Persist() => Attach(World.Current.Scenes.Persistent.Root, keepWorld: false);

    // --- Components

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    internal Component Add(Component component)
    {
        component.Owner = this;
        components.Add(component);
        Note(component, true);
        World.Current.Lifecycle.Refresh(component);
        return component;
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        Note(component, false);
    }

    void Note(Component component, bool here)
    {
        if (component is Graphic graphic) Graphic = here ? graphic : Get<Graphic>();
        if (component is Canvas canvas) Canvas = here ? canvas : null;
        if (component is Group group) Group = here ? group : null;
        if (component is Clip clip) Clip = here ? clip : null;
        if (component is ILayout layout) Layout = here ? layout : Get<ILayout>();
        Box.LayoutChanged();
        World.Current.Redraw();
    }

    /// <summary>The first component of a type, base type or interface; null when there is none.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public Component? Get(Type type) => components.Find(type.IsInstanceOfType);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>By the name of the component's type; null when there is no such type.</summary>
    public Component? GetOrAdd(string typeName) => ComponentTypes.Find(typeName) is { } type ? Get(type) ?? Add(type) : null;

    /// <summary>Components here and below, in tree order.</summary>
    public List<T> GetInChildren<T>(bool includeInactive = true) where T : class
    {
        var found = new List<T>();
        Collect(this);
        return found;

        void Collect(SceneObject node)
        {
            if (!includeInactive && !node.Active) return;
            foreach (var component in node.components)
                if (component is T match) found.Add(match);
            foreach (var child in node.children) Collect(child);
        }
    }

    /// <summary>The component here or at the nearest parent that has one.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node != null; node = node.Holder)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    // --- Look-up, inactive objects included

    /// <summary>The first child at a path such as "Panel/Scroll View/Image (1)"; null when there is none.</summary>
    public SceneObject? Find(string path) => Find(path.AsSpan());

    internal SceneObject? Find(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name)) continue;
            var found = slash < 0 ? child : child.Find(path[(slash + 1)..]);
            if (found != null) return found;
        }
        return null;
    }

    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>The first object of that name anywhere below, nearest level first.</summary>
    public SceneObject? FindDeep(string name)
    {
        var level = children;
        while (level.Count > 0)
        {
            var below = new List<SceneObject>();
            foreach (var node in level)
            {
                if (node.Name == name) return node;
                below.AddRange(node.children);
            }
            level = below;
        }
        return null;
    }

    /// <summary>A copy with its components' settings and its children, under a parent; references within it point to the copy.</summary>
    /// <param name="keepWorld">place the copy where this object stands, in place of giving it the same place within its parent</param>
    public SceneObject Copy(SceneObject? parent = null, bool keepWorld = false)
    {
        var copy = CopyDetached();
        if (keepWorld) copy.Box.WorldPlace = Box.WorldPlace;
        copy.SetParent(parent, keepWorld);
        return copy;
    }

    /// <summary>A copy that is in no scene yet: place and set it, then give it a parent.</summary>
    public SceneObject CopyDetached() => ObjectCopier.Copy(this);

    public override void Destroy() => World.Current.Lifecycle.Destroy(this, now: false);
    public override void DestroyNow() => World.Current.Lifecycle.Destroy(this, now: true);

    public override string ToString() => Path;
}
