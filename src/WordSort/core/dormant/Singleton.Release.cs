namespace WordSort;

public partial interface ISingleton
{
    void OnNotify();
    void Release();
}

public abstract partial class Singleton<T>
{
    public virtual void OnNotify() { }

    /// <summary>The manager lets go of what it holds; it stays the one of its type.</summary>
    public virtual void Release() { }
}
