namespace Engine;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name)
    {
        Name = name;
        Root = new SceneObject(name) { IsSceneRoot = true, Scene = this, Active = true };
    }

    public string Name { get; }
    internal SceneObject Root { get; }
    public IReadOnlyList<SceneObject> Objects => Root.children;
}

/// <summary>The loaded scenes. A scene's objects come from the template "Scenes/NAME".</summary>
public sealed class Scenes
{
    readonly List<Scene> loaded = [];

    internal Scenes()
    {
        Persistent = new Scene("Persistent");
        Active = new Scene("");
        loaded.Add(Active);
    }

    /// <summary>Holds what survives every change of scene.</summary>
    public Scene Persistent { get; }

    public Scene Active { get; private set; }

    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>From the old to the new one, after the new scene's creation and activation hooks.</summary>
    public event Action<Scene, Scene>? ActiveChanged;

    /// <summary>Persistent objects first, then the scenes in the order of their loading.</summary>
    internal IEnumerable<Scene> All => loaded.Prepend(Persistent);

    /// <summary>Loads a scene now. Alone: everything but persistent objects is destroyed before.</summary>
    public Scene Load(string name, bool add = false) => Enter(name, World.Current.Assets.Template("Scenes/" + name) ?? throw Missing(name), add);

    /// <summary>As <see cref="Load"/>, reading the scene on a worker thread; the scene changes between two frames.</summary>
    public async Task<Scene> LoadAsync(string name, bool add = false)
    {
        var reading = World.Current.Assets.TemplateAsync("Scenes/" + name);
        // A scene that is read already must not replace the running one within this call.
        await Task.Yield();
        var template = await reading ?? throw Missing(name);
        return Enter(name, template, add);
    }

    static FileNotFoundException Missing(string name) => new($"There is no scene \"{name}\"");

    Scene Enter(string name, Template template, bool add)
    {
        // Built first: a template that fails leaves the old scene standing.
        var objects = template.Build();
        var old = Active;
        var scene = new Scene(name);
        if (!add)
        {
            var leaving = loaded.ToArray();
            Active = scene;
            loaded.Clear();
            foreach (var top in leaving.SelectMany(left => left.Root.children.ToArray())) top.Destroy();
        }
        loaded.Add(scene);
        // All objects are there before the first creation hook, which may look for any of them.
        scene.Root.ActiveSelf = false;
        foreach (var top in objects.children.ToArray()) top.Attach(scene.Root, keepWorld: false);
        scene.Root.ActiveSelf = true;
        if (Active != old) Signal.Raise(ActiveChanged, old, Active);
        return scene;
    }
}
