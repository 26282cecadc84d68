/*
 * Keeps one stack per runtime class: Push files an item under its actual class, while Pop looks
 * under exactly T and makes a new object when none is waiting.
 */
namespace WordSort;

/// <summary>Objects of any class for reuse, the last one first.</summary>
public sealed class ClassPool
{
    /// <summary>
    /// Compared with the number of classes, not of objects.
    /// </summary>
    public int maxClass { get; set; } = 10000;

    readonly Dictionary<Type, Stack<object>> classPool = [];

    public T Pop<T>() where T : class, new() =>
        classPool.TryGetValue(typeof(T), out var items) && items.TryPop(out var item) ? (T)item : new T();

    public void Push<T>(T item) where T : class
    {
        if (!classPool.TryGetValue(item.GetType(), out var items)) classPool[item.GetType()] = items = new Stack<object>();
        if (classPool.Count <= maxClass) items.Push(item);
    }

    public void Clear() => classPool.Clear();
}
