using Engine;

namespace WordSort;

/// <summary>The screen of the scene "Loading": how much of what the game needs is loaded.</summary>
public sealed class LoginUI : Component
{
    const float EmptyWidth = 74, FullWidth = 746;

    /// <summary>The bar follows in steps that the eye can follow.</summary>
    const float PartPerSecond = 2;

    float shown;

    /// <summary>The painted part of the bar.</summary>
    public Box progress = null!;
    public Text loadingText = null!, progressText = null!;

    /// <summary>Said when everything is loaded.</summary>
    public string ready = "";

    protected override void Created()
    {
        base.Created();
        GuideMgr.Instance.Initialize(force: true);
    }

    protected override void Frame()
    {
        base.Frame();
        var loaded = ConfigMgr.Instance.LoadedPart;
        if (shown >= loaded) return;
        shown = Math.Min(loaded, shown + PartPerSecond * World.Current.Clock.Delta);
        progress.Width = Math.Max(EmptyWidth, FullWidth * shown);
        progressText.Content = $"{(int)(shown * 100)}%";
        if (shown < 1) return;
        loadingText.Content = ready;
        SerializeUtils2.StopPrepare();
        SceneLoadManager.Instance.LoadScene(SceneType.Lobby, SValue.FromEnum(EnterHomeType.Login));
    }
}
