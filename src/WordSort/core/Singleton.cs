namespace WordSort;

public partial interface ISingleton
{
    void Initialize();
}

/// <summary>A manager that is made and set up at its first use. That must be on the main thread; then every thread may reach it.</summary>
public abstract partial class Singleton<T> : ISingleton where T : Singleton<T>, new()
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
}
