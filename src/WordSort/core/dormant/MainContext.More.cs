using System.Reflection;

namespace WordSort;

public static partial class MainContext
{
    /// <inheritdoc cref="Create{T}"/>
    public static ISingleton Create(Type type) =>
        (ISingleton)typeof(MainContext).GetMethod(nameof(Create), 1, [])!.MakeGenericMethod(type).Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null)!;

    public static void Unregister(Type type, ISingleton instance)
    {
        registry.Value.allSingeltons.TryRemove(type, out _);
        registry.Value.singeltonList.Remove(instance);
    }

    /// <summary>The next use makes a new one.</summary>
    public static void Remove<T>() where T : class, ISingleton
    {
        if (!registry.Value.allSingeltons.TryGetValue(typeof(T), out var instance)) return;
        instance.Release();
        Unregister(typeof(T), instance);
    }

    public static void NotifyAll()
    {
        foreach (var each in registry.Value.singeltonList.ToArray()) each.OnNotify();
    }

    public static void ReleaseAll()
    {
        // One that is released may still make another.
        for (var i = 0; i < registry.Value.singeltonList.Count; i++) registry.Value.singeltonList[i].Release();
        registry.Value.allSingeltons.Clear();
        registry.Value.singeltonList.Clear();
    }
}
