using Engine;

namespace WordSort;

/// <summary>Loads what comes with the game.</summary>
public sealed class ResourcesManager : MonoSingleton<ResourcesManager>
{
    /// <summary>A copy of a window's template; null when there is none.</summary>
    public SceneObject? LoadAndInstUI(string path, SceneObject? parent = null)
    {
        var made = World.Current.Assets.Instantiate(path, parent);
        if (made == null) Unavailable.Note(path);
        return made;
    }

    /// <summary>A built-in text, deciphered; null when there is none.</summary>
    public string? LoadConfig(string path) => World.Current.Assets.Text(path) is { } text ? CryptoUtil.Decrypt(text) : null;

    public Sprite? LoadAltasSprite(string atlas, string sprite) => World.Current.Assets.Sprite($"{atlas}/{sprite}");

    public void ClearCache() { }
}
