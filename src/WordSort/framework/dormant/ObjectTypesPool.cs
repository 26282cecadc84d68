namespace WordSort;

/// <summary>Released objects of several classes for reuse, the oldest of each class first.</summary>
public abstract class TypedQueues<T>(Callback<T>? onReset, int maxCount) where T : class
{
    readonly Dictionary<Type, Queue<T>> queues = [];

    protected V? TakeOld<V>() where V : class, T =>
        queues.TryGetValue(typeof(V), out var queue) && queue.TryDequeue(out var item) ? item as V : null;

    public bool Return<V>(ref V? item) where V : class, T
    {
        T? given = item;
        var taken = Return(typeof(V), ref given);
        if (given == null) item = null;
        return taken;
    }

    /// <summary>
    /// False for nothing and for an object that is here already. The caller's reference is cleared unless the pool kept the object:
    /// it keeps its bound and one more of each type.
    /// </summary>
    public bool Return(Type type, ref T? item)
    {
        if (item == null) return false;
        if (!queues.TryGetValue(type, out var queue)) queues[type] = queue = new Queue<T>();
        if (queue.Contains(item))
        {
            Debuger.LogError($"{item.GetType().FullName} : Internal error. Trying to destroy object that is already released to pool.");
            item = null;
            return false;
        }
        onReset?.Invoke(item);
        if (queue.Count > maxCount) item = null;
        else queue.Enqueue(item);
        return true;
    }

    public void Clear() => queues.Clear();
}

public sealed class ObjectTypesPool<T>(ObjectTypesPool<T>.OnCreateObject? onCreate = null, Callback<T>? onReset = null, int maxCount = 50)
    : TypedQueues<T>(onReset, maxCount) where T : class
{
    public delegate T OnCreateObject(Type type);

    /// <summary>Null only when what the creating callback made is of another type.</summary>
    public V? Take<V>() where V : class, T, new() => TakeOld<V>() ?? (onCreate == null ? new V() : onCreate(typeof(V)) as V);
}

public sealed class ObjectTypesPoolEx<T>(Callback<T>? onGet = null, Callback<T>? onReset = null, int maxCount = 50)
    : TypedQueues<T>(onReset, maxCount) where T : class
{
    public delegate V OnCreateObject<out V>();

    public V Take<V>(OnCreateObject<V> onCreate) where V : class, T
    {
        if (TakeOld<V>() is not { } item) return onCreate();
        onGet?.Invoke(item);
        return item;
    }
}
