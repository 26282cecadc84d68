namespace WordSort;

/// <summary>A table that only a new version of the game changes.</summary>
public abstract class BaseJsonLoader<T1, T2> : CfgSingleton<T1> where T1 : BaseJsonLoader<T1, T2>, new() where T2 : class, new()
{
    protected T2 values = new();

    protected abstract string GetJsonPath();

    protected override void OnInit()
    {
        if (ResourcesManager.Instance.LoadConfig(GetJsonPath()) is { } text) values = JsonConvertUtils.FromJson<T2>(text) ?? new T2();
        else Debug.LogErrorFormat("找不到相关配置:{0}", GetJsonPath());
    }
}
