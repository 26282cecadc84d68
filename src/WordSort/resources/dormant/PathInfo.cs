namespace WordSort;

public enum LoadMethod { Resources, AssetBundle }

/// <summary>Where an asset is: with the game, or in a bundle of a module in <see cref="PathDefine.Updates"/>.</summary>
/// <param name="path">in the module, in any case and with any slashes</param>
public sealed class PathInfo(string module, string path, LoadMethod loadMethod)
{
    public PathInfo(int moduleId, string path, LoadMethod loadMethod) : this($"{moduleId}", path, loadMethod) { }
    public PathInfo(string path) : this("", path, LoadMethod.Resources) { }

    public string module { get; } = module;
    public LoadMethod loadMethod { get; } = loadMethod;
    public string path { get; private init; } = path.Replace('\\', '/').ToLowerInvariant();

    /// <summary>A bundle's own file, whose name stays as it is.</summary>
    public static PathInfo OfFile(string file) => new("", "", LoadMethod.AssetBundle) { path = file };

    public string PlatformPath => $"{PathDefine.Updates}{module}/";
    public string BundlePath => $"{PlatformPath}resources/{path}{LoaderDefine.AbExt}";

    /// <summary>Two modules may call different things alike.</summary>
    internal string Key => module == "" ? path : $"{module}/{path}";
}
