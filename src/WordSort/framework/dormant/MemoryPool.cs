namespace WordSort;

/// <summary>Byte arrays to be used again: the shortest that is long enough, cut to the length that is asked for. For one thread.</summary>
/// <param name="maxBufferSize">bytes from which on nothing more is kept; 0: no bound</param>
public class MemoryPool(int maxBufferSize = 0)
{
    /// <summary>From the shortest to the longest.</summary>
    readonly List<byte[]> pool = [];

    int maxBufferSize = maxBufferSize;

    /// <summary>Full from the start.</summary>
    public MemoryPool(int length, int count) : this(length * count)
    {
        for (var i = 0; i < count; i++) Add(new byte[length]);
    }

    public int Count => pool.Count;
    public int CurrentSize { get; private set; }

    public void SetMaxBufferSize(int size) => maxBufferSize = size;

    public virtual byte[] Alloc(int length)
    {
        var index = pool.FindIndex(kept => kept.Length >= length);
        if (index < 0) return new byte[length];
        var found = pool[index];
        pool.RemoveAt(index);
        CurrentSize -= found.Length;
        return found.Length == length ? found : found[..length];
    }

    /// <param name="buffer">null afterwards when it was not kept</param>
    public virtual void Free(ref byte[]? buffer)
    {
        if (buffer == null) Debug.LogError("buf is null");
        else if (maxBufferSize == 0 || CurrentSize < maxBufferSize) Add(buffer);
        else buffer = null;
    }

    public void Clear()
    {
        pool.Clear();
        CurrentSize = 0;
    }

    public void Dump()
    {
        Debug.Log($"{CurrentSize}");
        foreach (var kept in pool) Debug.Log($"{kept.Length}");
    }

    void Add(byte[] buffer)
    {
        var index = pool.FindIndex(kept => kept.Length >= buffer.Length);
        pool.Insert(index < 0 ? pool.Count : index, buffer);
        CurrentSize += buffer.Length;
    }
}

/// <summary>The same for several threads, as far as taking and giving back goes.</summary>
public sealed class ThreadMemoryPool : MemoryPool
{
    readonly Lock _lock = new();

    public ThreadMemoryPool(int maxBufferSize = 0) : base(maxBufferSize) { }
    public ThreadMemoryPool(int length, int count) : base(length, count) { }

    public override byte[] Alloc(int length)
    {
        lock (_lock) return base.Alloc(length);
    }

    public override void Free(ref byte[]? buffer)
    {
        lock (_lock) base.Free(ref buffer);
    }
}
