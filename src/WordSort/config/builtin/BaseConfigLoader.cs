using System.Collections;

namespace WordSort;

/// <summary>A list that comes with the game. A newer copy of it may be stored on the device.</summary>
public abstract partial class BaseConfigLoader<T1, T2> : CfgSingleton<T1> where T1 : BaseConfigLoader<T1, T2>, new() where T2 : class, ICollection, new()
{
    protected T2 nativeCfgs = new(), updateCfgs = new();

    /// <summary>Of the file in "Config/" and of the copy.</summary>
    protected abstract string GetConfigName();

    /// <summary>Shared by all readers: who sorts it sorts a copy.</summary>
    public virtual T2 GetConfig() => updateCfgs.Count > 0 ? updateCfgs : nativeCfgs;

    protected override void OnInit()
    {
        try
        {
            if (Utils.ReadEncryptedFile(PathDefine.Configs + GetConfigName()) is { Length: > 0 } text) updateCfgs = Parse(text);
        }
        catch (Exception failure) { Debug.LogError("updateCfgs Deserialize Error:" + GetConfigName() + "\n" + failure); }
        if (ResourcesManager.Instance.LoadConfig("Config/" + GetConfigName()) is { } builtIn) nativeCfgs = Parse(builtIn);
    }

    static T2 Parse(string text) => JsonConvertUtils.FromJson<T2>(text) ?? new T2();
}
