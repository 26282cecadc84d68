using Engine;

namespace WordSort;

/// <summary>A manager with frames and step routines, on an object of its own that no change of scene touches.</summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    static readonly PerWorldReference<T> instance = new();

    public static T Instance
    {
        get
        {
            if (instance.Value is { } known) return known;
            var place = new SceneObject(typeof(T).ToString());
            // Known before its hooks run, which may ask for it.
            var made = instance.Value = place.Add<T>();
            place.Persist();
            return made;
        }
    }
}

/// <summary>A manager on the scene's object "Manager", added to it at the first use.</summary>
public abstract class MgrSingleton<T> : Component where T : MgrSingleton<T>, new()
{
    static readonly PerWorldReference<T> instance = new();

    /// <summary>Null in a scene without that object: the first one. Who may run there asks <see cref="GetInstance"/> or tests it.</summary>
    public static T Instance => GetInstance() ?? (instance.Value = World.Current.Find("Manager")?.GetOrAdd<T>())!;

    /// <summary>Makes none.</summary>
    public static T? GetInstance() => instance.Value;
}

/// <summary>A manager on the object "GameMain", which lives from the scene "Loading" to the end; added to it at the first use.</summary>
public abstract class GameMainSingleton<T> : Component where T : GameMainSingleton<T>, new()
{
    static readonly PerWorldReference<T> instance = new();

    /// <summary>Null before that scene.</summary>
    public static T Instance => instance.Value ?? (instance.Value = World.Current.Find("GameMain")?.GetOrAdd<T>())!;
}

/// <summary>A component that somebody else puts into a scene; found, never made.</summary>
public abstract class MonoSingletonManager<T> : Component where T : MonoSingletonManager<T>
{
    static readonly PerWorldReference<T> instance = new();

    public static T? GetInstance() => instance.Value ??= World.Current.Scenes.Loaded.Prepend(World.Current.Scenes.Persistent)
        .SelectMany(scene => scene.Objects).SelectMany(top => top.GetInChildren<T>(includeInactive: false)).FirstOrDefault();
}
