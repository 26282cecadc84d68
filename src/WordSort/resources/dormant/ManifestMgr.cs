using System.Text;
using System.Text.Json;

namespace WordSort;

/// <summary>The manifests of the modules. One that can't be read is tried again at the next request.</summary>
public sealed class ManifestMgr : Singleton<ManifestMgr>
{
    readonly Dictionary<string, CManifest> manifests = [];

    public CManifest? GetManifest(string module)
    {
        if (manifests.TryGetValue(module, out var known)) return known;
        var manifest = new CManifest();
        return manifest.Initialize(module) ? manifests[module] = manifest : null;
    }

    /// <summary>An update has replaced it.</summary>
    public void RemoveManifest(string module)
    {
        if (manifests.Remove(module, out var manifest)) manifest.Dispose();
    }

    public void Dispose()
    {
        foreach (var manifest in manifests.Values) manifest.Dispose();
        manifests.Clear();
    }
}

/// <summary>Which other bundles each asset of a module needs: a JSON object of arrays.</summary>
public sealed class CManifest
{
    string module = "";
    JsonReader? jsonReader;

    public bool Initialize(string module)
    {
        this.module = module;
        var file = $"{PathDefine.Updates}{module}/manifest.dp";
        try
        {
            if (FileUtil.ReadAllBytes(file) is { } bytes) jsonReader = new JsonReader(Encoding.UTF8.GetString(bytes));
        }
        catch (JsonException) { }
        if (jsonReader == null) Debug.LogError("CManifest.Initialize() manifest.dp load failed. path = " + file);
        return jsonReader != null;
    }

    public void Dispose() => jsonReader = null;

    /// <summary>The files of the bundles; none for an asset that isn't listed, null after the end.</summary>
    public string[]? GetDependencies(string path)
    {
        if (jsonReader == null)
        {
            Debug.LogError($"Manifest.GetDependencies() jsonReader is null. module = {module} path = {path}");
            return null;
        }
        var listed = jsonReader.Get(path);
        return [.. Enumerable.Range(0, listed.Count).Select(index => ResolveDependencyPath(listed.ReadStringAt(index)))];
    }

    /// <summary>All series share one folder.</summary>
    string ResolveDependencyPath(string dependency) =>
        $"{PathDefine.Updates}{(LoaderDefine.IsCarsModule(module) ? LoaderDefine.CarsModule : module)}/{dependency}";
}
