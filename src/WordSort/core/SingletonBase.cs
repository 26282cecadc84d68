/*
 * Builds one instance per world by reflection. Instance reads the world's Lazy, whose first read
 * runs CreateInstance, and the base constructor marks the world as served, so a second
 * construction there throws.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace WordSort;

/// <summary>An object that only this class makes, through its private constructor, at the first use on whatever thread.</summary>
public abstract class SingletonBase<T> where T : SingletonBase<T>
{
    /// <summary>
    /// Racing threads may make several Lazy objects, but the table keeps one, and that one runs
    /// CreateInstance once while other threads wait.
    /// </summary>
    static readonly PerWorld<Lazy<T>> instance = new(() => new Lazy<T>(CreateInstance));
    static readonly PerWorld<StrongBox<bool>> constructed = new(() => new StrongBox<bool>());

    protected SingletonBase()
    {
        if (constructed.Value.Value) throw new InvalidOperationException($"Singleton of type {typeof(T).FullName} was already constructed.");
        constructed.Value.Value = true;
    }

    public static T Instance => instance.Value.Value;

    static T CreateInstance()
    {
        // The search covers non-public constructors without parameters; a class that has only a
        // public one ends in this exception.
        var constructor = typeof(T).GetConstructor(BindingFlags.Instance | BindingFlags.NonPublic, [])
            ?? throw new InvalidOperationException(typeof(T).FullName + " 必须要申明私有构造函数，防止外面new");
        return (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
