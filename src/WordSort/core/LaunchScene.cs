using Engine;

namespace WordSort;

/// <summary>The first scene: readies the process, starts the first managers and lets the sun rise over the splash.</summary>
public sealed class LaunchScene : Component
{
    public static float WaitTime = 0, ActTime1 = 0.15f, ActTime2 = 0.15f, ActTime3 = 0.2f, WaitSceneTime = 0;

    const string Next = "Loading";
    const float Grown = 1.06f;

    public Image dark = null!, bright = null!, glow = null!;

    /// <summary>Seconds since the first frame.</summary>
    float time;
    bool isStarted, changeScene;

    protected override void Created()
    {
        base.Created();
        if (GameDefine.LogEnabled) SceneObject.Create(nameof(DebugHelper)).Add<DebugHelper>();
        LangUtility.SetGlobalCulture("en-US");
        GameDefine.Init();
        // Read on a worker while the splash plays.
        World.Current.Assets.TemplateAsync("Scenes/" + Next).Forget("reading the next scene");
    }

    /// <summary>Between the first picture and the second, in which nothing moves yet.</summary>
    void StartManagers()
    {
        isStarted = true;
        ConfigLoadMgr.Instance.Init();
        StartModules();
        CoroutineMgr.Instance.Invoke(ConfigLoadMgr.Instance.LoadInsideConfigs());
        TimeNet.Instance.RequestTime(LobbyApiDefine.Api_GetTime);
        SerializeUtils2.StartPrepare();
    }

    /// <summary>The modules, the state of the sign-in and the services: what <see cref="GameMain.LoadData"/> builds on.</summary>
    public static void StartModules()
    {
        ModuleCenter.Instance.Initialize();
        LoginMgr.Instance.Init();
        // They ask who plays.
        ServiceCenter.Instance.Initialize();
    }

    protected override void Frame()
    {
        base.Frame();
        if (time > 0 && !isStarted) StartManagers();
        Show(time - WaitTime);
        if (!changeScene && time > WaitTime + ActTime1 + ActTime2 + ActTime3 + WaitSceneTime)
        {
            changeScene = true;
            World.Current.Scenes.LoadAsync(Next).Forget("entering the next scene");
        }
        time += World.Current.Clock.Delta;
    }

    /// <summary>The dark picture gives way to the bright one, both growing; then the glow fades.</summary>
    void Show(float since)
    {
        if (since <= 0) return;
        var risen = Math.Min(since / ActTime1, 1);
        foreach (var layer in (Image[])[dark, bright, glow]) layer.Box.Scale = new(1 + (Grown - 1) * risen);
        dark.Alpha = 1 - risen;
        bright.Alpha = risen;
        glow.Alpha = since <= ActTime1 ? risen : 1 - Math.Clamp((since - ActTime1 - ActTime2) / ActTime3, 0, 1);
    }
}
