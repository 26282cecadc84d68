using System.Collections.Concurrent;
using Engine;

namespace WordSort;

/// <summary>All managers of the running game, by type and in the order of their creation.</summary>
public static partial class MainContext
{
    sealed class Registry
    {
        // Workers look managers up while the main thread makes others.
        public readonly ConcurrentDictionary<Type, ISingleton> allSingeltons = new();
        public readonly List<ISingleton> singeltonList = [];
    }

    static readonly PerWorld<Registry> registry = new(() => new Registry());

    public static T Get<T>() where T : class, ISingleton, new() =>
        registry.Value.allSingeltons.TryGetValue(typeof(T), out var known) ? (T)known : Create<T>();

    /// <exception cref="InvalidOperationException">There is one already, or this is a worker: what a manager sets up is the main thread's.</exception>
    public static T Create<T>() where T : class, ISingleton, new()
    {
        if (!World.Current.MainThread.IsCurrent) throw new InvalidOperationException(typeof(T).Name + " must be used on the main thread first");
        var made = new T();
        Register(typeof(T), made);
        made.Initialize();
        return made;
    }

    public static void Register(Type type, ISingleton instance)
    {
        if (!registry.Value.allSingeltons.TryAdd(type, instance)) throw new InvalidOperationException(type.Name + " is already existed");
        registry.Value.singeltonList.Add(instance);
    }
}
