namespace WordSort;

public interface ISingleton
{
    void Initialize();
    void OnNotify();
    void Release();
}

/// <summary>A manager that is made and set up at its first use. That must be on the main thread; then every thread may reach it.</summary>
public abstract class Singleton<T> : ISingleton where T : Singleton<T>, new()
{
    public static T Instance => MainContext.Get<T>();

    public bool IsInitialized { get; private set; }

    public virtual void Initialize() => Initialize(false);

    /// <param name="force">set up once more</param>
    public void Initialize(bool force)
    {
        if (IsInitialized && !force) return;
        IsInitialized = true;
        try { OnInitialize(); }
        catch (Exception failure) { Debuger.LogError("OnInitialize Error:" + failure); }
    }

    protected virtual void OnInitialize() { }
    public virtual void OnNotify() { }

    /// <summary>The manager lets go of what it holds; it stays the one of its type.</summary>
    public virtual void Release() { }
}
