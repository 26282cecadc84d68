namespace WordSort;

/// <summary>Released objects of one class for reuse, the last one first.</summary>
/// <param name="maxRelease">how many are kept, and one more; 0 = all</param>
public sealed class ObjectPool<T>(int maxRelease = 0, Callback<T>? onGet = null, Callback<T>? onRelease = null) where T : class, new()
{
    readonly Stack<T> stack = new();
    readonly HashSet<T> released = new(ReferenceEqualityComparer.Instance);

    /// <summary>All that were ever made here.</summary>
    public int countAll { get; set; }

    public int countInPool => stack.Count;
    public int countInUse => countAll - countInPool;
    public int maxRelease { get; set; } = maxRelease;

    public T Get()
    {
        if (stack.TryPop(out var item)) released.Remove(item);
        else
        {
            item = new T();
            countAll++;
        }
        onGet?.Invoke(item);
        return item;
    }

    /// <summary>Takes the object back. The caller's reference is cleared when the pool is full and drops it.</summary>
    public void Release(ref T? item)
    {
        if (item == null) return;
        if (released.Contains(item))
        {
            // Kept twice, it would be handed out to two users.
            Debug.LogError("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        onRelease?.Invoke(item);
        if (maxRelease > 0 && stack.Count > maxRelease)
        {
            item = null;
            return;
        }
        stack.Push(item);
        released.Add(item);
    }

    public void Clear()
    {
        stack.Clear();
        released.Clear();
    }
}
