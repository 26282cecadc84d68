namespace WordSort;

/// <summary>An object that is made at its first use and then set up once.</summary>
public abstract class CfgSingleton<T> where T : CfgSingleton<T>, new()
{
    static readonly PerWorld<T> instance = new(() => new T());

    public static T Instance
    {
        get
        {
            var made = instance.Value;
            made.Init();
            return made;
        }
    }

    public bool IsInit { get; private set; }

    public virtual void Init()
    {
        if (IsInit) return;
        IsInit = true;
        try { OnInit(); }
        catch (Exception failure) { Debuger.LogError("CfgSingleton Init Error: " + failure); }
    }

    protected virtual void OnInit() { }
}
