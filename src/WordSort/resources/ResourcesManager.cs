using Engine;

namespace WordSort;

/// <summary>Loads what comes with the game.</summary>
public sealed class ResourcesManager : MonoSingleton<ResourcesManager>
{
    /// <summary>The text of a built-in table or level; null when there is none.</summary>
    public string? LoadConfig(string path) => World.Current.Assets.Text(path) is { } text ? CryptoUtil.Decrypt(text) : null;

    /// <summary>A copy of a window's template; null when there is none.</summary>
    public SceneObject? LoadAndInstUI(string path, SceneObject? parent = null)
    {
        var made = World.Current.Assets.Instantiate(path, parent);
        if (made == null) Unavailable.Note(path);
        return made;
    }
}
