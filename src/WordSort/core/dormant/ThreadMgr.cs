using Engine;

namespace WordSort;

public sealed class ThreadTask
{
    /// <summary>Given by <see cref="ThreadMgr.AddTask"/>.</summary>
    public int id;

    /// <summary>Runs on a thread of its own.</summary>
    public Action? action;

    /// <summary>Runs on the main thread afterwards, also when the action failed.</summary>
    public Action? callback;

    /// <summary>Nobody wants it any more: whatever has not begun is left out.</summary>
    public volatile bool isDispose;
}

/// <summary>A received message for <see cref="LobbyThread"/>: its bytes, what they are, and who wants it.</summary>
public sealed class DeSerializeData
{
    public byte[]? bytes;
    public Type? type;
    public Action<object>? action;
}

/// <summary>Long work on threads of its own, a few at a time. A running thread always comes to its end.</summary>
public sealed class ThreadMgr : Singleton<ThreadMgr>
{
    const int LastId = 99999;

    readonly Queue<ThreadTask> tasks = new();
    readonly Dictionary<int, ThreadTask> pools = [];
    int tid;

    /// <summary>How many threads run at once.</summary>
    public int limit { get; set; } = QualityMgr.Instance.IsLowQuality ? 2 : 4;

    public void Initialize(int limit) => this.limit = limit;

    protected override void OnInitialize() => MonoLifeMgr.Instance.AddFrameListener(_ => Update());

    public int AddTask(ThreadTask task)
    {
        tasks.Enqueue(task);
        return task.id = tid = tid == LastId ? 0 : tid + 1;
    }

    /// <summary>Starts one waiting task at most.</summary>
    public void Update()
    {
        if (pools.Count < limit && tasks.TryDequeue(out var task) && !task.isDispose) Start(task);
    }

    void Start(ThreadTask task)
    {
        if (!pools.TryAdd(task.id, task)) Debug.LogError("ThreadMgr.AddThread() id is already exist. id = " + task.id);
        // Reached from here: the other thread must not be the first to ask for it.
        var back = SynchronizedQueue.Instance;
        new Thread(() => Run(task, back)) { Name = $"Task {task.id}" }.Start();
    }

    /// <summary>Its callback won't come. The thread's place is free when the work has ended.</summary>
    public void StopThread(int id)
    {
        if (pools.TryGetValue(id, out var task)) task.isDispose = true;
    }

    public void Clear()
    {
        foreach (var task in tasks.Concat(pools.Values)) task.isDispose = true;
        tasks.Clear();
    }

    void Run(ThreadTask task, SynchronizedQueue back)
    {
        try
        {
            if (!task.isDispose) task.action?.Invoke();
        }
        catch (Exception failure) { Log.Exception(failure, $"task {task.id}"); }
        back.Enqueue(() =>
        {
            if (pools.GetValueOrDefault(task.id) == task) pools.Remove(task.id);
            if (!task.isDispose) task.callback?.Invoke();
        });
    }
}
