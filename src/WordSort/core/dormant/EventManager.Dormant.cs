namespace WordSort;

public sealed partial class EventManager
{
    /// <summary>A bundle that <see cref="AssetBundleManager.LoadBundle"/> was asked for is there.</summary>
    public readonly CustomAction<BaseBundle> onLoadBundle = new();
}
