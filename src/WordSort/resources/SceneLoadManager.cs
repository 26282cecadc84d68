namespace WordSort;

/// <summary>Changes the scene and hands a value over to the next one.</summary>
public sealed class SceneLoadManager : GameMainSingleton<SceneLoadManager>
{
    public void LoadScene(SceneType sceneType, SValue data = default) => Unavailable.Note($"the scene {sceneType}");
}
