using Engine;

namespace WordSort;

public interface IAssetLoader
{
    /// <summary>The callback runs before this returns.</summary>
    void Load();
    void LoadAsync();

    /// <summary>What comes later is dropped.</summary>
    void Stop();

    /// <summary>Lets go of the asset and of all that was loaded for it.</summary>
    void Dispose();
}

/// <summary>
/// One request for an asset, which it holds until it is disposed. All who ask for a path while it is being read share that reading: it
/// belongs to none of them, and goes on when the first one is disposed.
/// </summary>
public abstract class AssetLoader<T> : IAssetLoader where T : class
{
    /// <summary>Gives back what was taken.</summary>
    Action? disposeEvent;

    bool isDisposed;

    public PathInfo pInfo { get; internal set; } = null!;
    public bool isEnable { get; private set; } = true;

    /// <summary>Gets null when there is no such asset.</summary>
    internal Action<T?>? onLoaded;

    /// <summary>Run when a bundle is there but can't be read.</summary>
    internal Action? onFailedReadData;

    internal ICache<T>? cache;
    internal Dictionary<string, TaskCompletionSource<T?>> loadings = null!;

    /// <summary>What was read, whatever became of this loader.</summary>
    internal Task<T?> Found { get; private set; } = Task.FromResult<T?>(null);

    public void Load()
    {
        if (StartWithHeld()) return;
        Start(Find(now: true));
        // Nobody waits on for what is here.
        if (Found.IsCompletedSuccessfully && loadings.Remove(pInfo.Key, out var reading)) reading.TrySetResult(Found.Result);
    }

    public void LoadAsync()
    {
        if (StartWithHeld()) return;
        if (!loadings.TryGetValue(pInfo.Key, out var reading))
        {
            loadings[pInfo.Key] = reading = new();
            Read(reading).Forget("reading " + pInfo.path);
        }
        Start(reading.Task);
    }

    /// <summary>True when there is nothing left to read, also where nobody knows how to read it: then nothing is delivered.</summary>
    bool StartWithHeld()
    {
        if (Held is not { } held) return !Enum.IsDefined(pInfo.loadMethod);
        Start(Task.FromResult<T?>(held));
        return true;
    }

    public void Stop() => isEnable = false;

    public void Dispose()
    {
        (isDisposed, isEnable, onLoaded) = (true, false, null);
        var ending = disposeEvent;
        disposeEvent = null;
        ending?.Invoke();
    }

    /// <summary>A reading that others still wait for may take more after the end: that is given back at once.</summary>
    protected void WhenDisposed(Action giveBack)
    {
        if (isDisposed) giveBack();
        else disposeEvent += giveBack;
    }

    /// <summary>Begins the line about an asset that isn't there; null = there is none.</summary>
    protected virtual string? NameInLog => GetType().Name;

    protected virtual T? Held => cache!.Contains(pInfo.Key) ? cache.Get(pInfo.Key) : null;

    /// <summary>Reads the asset from where its path says.</summary>
    /// <param name="now">without waiting: the task that comes back has ended</param>
    protected virtual async Task<T?> Find(bool now)
    {
        if (pInfo.loadMethod == LoadMethod.Resources) return await Part(ResourceLoadMgr.Instance, new PathInfo(pInfo.path), now) as T;
        if (await Part(AssetBundleLoadMgr.Instance, PathInfo.OfFile(pInfo.BundlePath), now) is not { } bundle) return null;
        return (now ? FindIn(bundle) : await World.Current.Workers.Run(() => FindIn(bundle))) as T;
    }

    /// <summary>A bundle has its asset under the path without the extension.</summary>
    protected virtual object? FindIn(AssetBundle bundle) => bundle.Load(pInfo.path.Split('.')[0]);

    /// <summary>Something that this asset needs, held as long as it.</summary>
    protected async Task<TPart?> Part<TManager, TLoader, TPart>(LoadMgr<TManager, TLoader, TPart> manager, PathInfo info, bool now)
        where TManager : LoadMgr<TManager, TLoader, TPart>, new() where TLoader : AssetLoader<TPart>, new() where TPart : class
    {
        if ((now ? manager.Load(info, null, onFailedReadData) : manager.LoadAsync(info, null, onFailedReadData)) is not { } part) return null;
        WhenDisposed(part.Dispose);
        return await part.Found;
    }

    protected virtual void OnLoaded(T? asset)
    {
        if (asset is null or "")
        {
            if (NameInLog != null) Debug.LogError($"{NameInLog}.OnLoaded() failed. \n path = {pInfo.path}");
        }
        else
        {
            cache!.Add(pInfo.Key, asset);
            WhenDisposed(() => cache.Release(pInfo.Key));
        }
        onLoaded?.Invoke(asset);
    }

    async Task Read(TaskCompletionSource<T?> reading)
    {
        T? asset = null;
        try { asset = await Find(now: false); }
        finally
        {
            if (loadings.GetValueOrDefault(pInfo.Key) == reading) loadings.Remove(pInfo.Key);
            reading.TrySetResult(asset);
        }
    }

    void Start(Task<T?> reading)
    {
        Found = reading;
        Deliver().Forget("loading " + pInfo.path);
    }

    async Task Deliver()
    {
        var asset = await Found;
        if (isEnable) OnLoaded(asset);
    }
}
