using Engine;

namespace WordSort;

/// <summary>Drives whatever must go on in every frame and every fixed step. Lives as long as the game.</summary>
public sealed class Launcher : MonoSingletonManager<Launcher>
{
    bool inMatchGame;

    /// <summary>While a match runs, low memory is left alone.</summary>
    public void SetInMatchGame(bool running) => inMatchGame = running;

    protected override void Created()
    {
        base.Created();
        QualityMgr.Instance.Init();
        TimerUtil.Instance.Initialize();
        DayMgr.Instance.Initialize();
        TickMgr.Instance.Initialize();
        var slow = QualityMgr.Instance.CurrentLevel == QualityLevel.Low;
        BestHttpDownloadMgr.Instance.Init(slow ? 1 : 3);
        CardBestHttpDownloadMgr.Instance.Init(slow ? 1 : 3);
        ThreadMgr.Instance.limit = slow ? 2 : 4;
        World.Current.LowMemory += OnLowMemory;
        World.Current.Quitting += TickMgr.Instance.Clear;
        World.Current.Scenes.ActiveChanged += OnActiveSceneChanged;
    }

    protected override void Frame()
    {
        base.Frame();
        QualityMgr.Instance.EvaluateQuality();
        DayMgr.Instance.Look();
        SynchronizedQueue.Instance.Update();
        BestHttpDownloadMgr.Instance.StartWaiting();
        CardBestHttpDownloadMgr.Instance.StartWaiting();
        ThreadMgr.Instance.Update();
    }

    protected override void FixedStep()
    {
        base.FixedStep();
        TimerUtil.Instance.Tick();
        TickMgr.Instance.Tick();
    }

    protected override void Destroyed()
    {
        World.Current.LowMemory -= OnLowMemory;
        World.Current.Quitting -= TickMgr.Instance.Clear;
        World.Current.Scenes.ActiveChanged -= OnActiveSceneChanged;
        TimerUtil.Instance.Clear();
        base.Destroyed();
    }

    /// <summary>The engine has let go of pictures that nothing shows.</summary>
    void OnLowMemory()
    {
        if (!inMatchGame) Debug.LogError("Launcher.OnLowMemory()");
    }

    static void OnActiveSceneChanged(Scene before, Scene now)
    {
        if (now.Name == "Loading") TickMgr.Instance.Clear();
    }
}
