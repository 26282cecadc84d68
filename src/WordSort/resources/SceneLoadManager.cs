using Engine;

namespace WordSort;

/// <summary>Changes the scene, hands a value over to the next one and tells the game that it has arrived.</summary>
public sealed class SceneLoadManager : GameMainSingleton<SceneLoadManager>
{
    const string Cleaning = "CleanupBeforeSceneLoad--------------", Loading = "LoadSceneTime--------------";

    /// <summary>What <c>LoadingUI</c> is told when the player comes from the start, and from anywhere else.</summary>
    const int FromStart = 4, FromElsewhere = 1;

    SValue sceneData;

    /// <summary>The scene that shows, or that is being loaded.</summary>
    public SceneType curScene { get; private set; }

    public SceneType lastScene { get; private set; }
    public bool SceneLoading { get; private set; }

    /// <summary>Inside a level.</summary>
    public bool IsInside() => curScene is SceneType.Match or SceneType.Puzzle || UIManager.Instance?.ExistUI(UIDataDefine.WordMatchUI) == true;

    /// <summary>What the last change of scene brought along; whoever asks first takes it.</summary>
    public SValue GetSceneData()
    {
        var taken = sceneData;
        sceneData = SValue.Nil;
        return taken;
    }

    /// <summary>Reads the scene while this one goes on. Rejected when it is shown already, while another one is on its way, and when it fails.</summary>
    /// <param name="add">keep the objects of this scene</param>
    public Promise<bool> LoadScene(SceneType sceneType, SValue data = default, bool add = false)
    {
        var shown = sceneType == curScene;
        return new Promise<bool>((resolve, reject) =>
        {
            if (shown || !SceneLoading && sceneType == curScene) reject(new InvalidOperationException("CurScene is Same:" + sceneType));
            else if (SceneLoading) reject(new InvalidOperationException("Scene is Loading:" + sceneType));
            else Load(sceneType, data, add, resolve, reject).Forget($"changing to the scene {sceneType}");
        });
    }

    async Task Load(SceneType sceneType, SValue data, bool add, Action<bool> resolve, Action<Exception> reject)
    {
        SceneLoading = true;
        var before = Enter(sceneType);
        try
        {
            if (before.Scene != SceneType.Loading) CleanupBeforeSceneLoad();
            TimeBreakPoint.Begin(Loading);
            var reading = World.Current.Assets.TemplateAsync("Scenes/" + sceneType);
            // Another change that was asked for in this frame is refused, however quickly this one is read.
            await Task.Yield();
            await reading;
            if (curScene != sceneType) throw new OperationCanceledException($"The player is in {curScene} by now");
            Show(sceneType, data, add);
        }
        catch (Exception failure)
        {
            if (curScene == sceneType)
            {
                Log.Exception(failure, $"changing to the scene {sceneType}");
                // The old scene still stands: trying again must be possible.
                (curScene, lastScene) = before;
            }
            SceneLoading = false;
            reject(new InvalidOperationException("Load Scene Fail:" + sceneType, failure));
            return;
        }
        if (sceneType == SceneType.Lobby) Signal.Raise(PassLoadingUI);
        SceneLoading = false;
        Signal.Raise(resolve, true);
        TellOthers();
        if (sceneType == SceneType.Lobby) SoundManager.Instance.PlayBgMusic(SoundDefine.word_lobbyBgm, loop: true);
        TimeBreakPoint.End(Loading);
    }

    /// <summary>Changes the scene within this call.</summary>
    public void LoadSceneSync(SceneType sceneType, SValue data = default, bool add = false)
    {
        if (sceneType == curScene)
        {
            Debug.LogError("LoadSceneSync:" + sceneType);
            return;
        }
        var before = Enter(sceneType);
        CleanupBeforeSceneLoad();
        try { Show(sceneType, data, add); }
        catch (Exception failure)
        {
            (curScene, lastScene) = before;
            Log.Exception(failure, $"changing to the scene {sceneType}");
            return;
        }
        TellOthers();
    }

    (SceneType Scene, SceneType Last) Enter(SceneType sceneType)
    {
        var before = (curScene, lastScene);
        (curScene, lastScene) = (sceneType, curScene);
        return before;
    }

    /// <summary>The new scene's screens ask for the value as they are created.</summary>
    void Show(SceneType sceneType, SValue data, bool add)
    {
        var untaken = sceneData;
        if (data.Type != SValue.eType.Nil)
        {
            if (untaken.Type != SValue.eType.Nil) Debug.LogError("添加场景数据有误");
            sceneData = data;
        }
        if (!add) SceneChange.Play(SceneChangeStyle.Sun);
        try { World.Current.Scenes.Load(sceneType.ToString(), add); }
        catch
        {
            sceneData = untaken;
            throw;
        }
    }

    void PassLoadingUI()
    {
        UIManager.Instance.ShowUIForms(UIDataDefine.LoadingUI, SValue.Create(lastScene == SceneType.Loading ? FromStart : FromElsewhere));
        UIManager.Instance.DestroyUIForms(UIDataDefine.LoadingUI);
    }

    void TellOthers() => Signal.Raise(EventManager.Instance.onSceneLoadFinish.Invoke, lastScene, curScene);

    static void CleanupBeforeSceneLoad()
    {
        TimeBreakPoint.Begin(Cleaning);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        TimeBreakPoint.End(Cleaning);
    }
}
