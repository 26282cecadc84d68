using System.Runtime.CompilerServices;
using Engine;

namespace WordSort;

/// <summary>A button for each window that nothing in the game opens.</summary>
public sealed class DemoDormant : Component
{
    public static readonly IReadOnlyList<(string Name, Action Open)> All = [.. DormantWindows.All, .. OfferSamples.All, .. SocialSamples.All];

    static readonly PerWorld<StrongBox<bool>> started = new(static () => new());

    /// <summary>One button, which is copied.</summary>
    public Button sample = null!;

    protected override void Created()
    {
        base.Created();
        StartPlayer();
        foreach (var (name, open) in All)
        {
            var made = sample.Owner.Copy(sample.Owner.Parent!);
            made.ActiveSelf = true;
            made.Find<UIText>("Caption")!.Content = name;
            made.Get<Button>()!.Clicked += open;
        }
    }

    /// <summary>For what belongs to no window; a press takes it away.</summary>
    public static SceneObject Sheet()
    {
        var sheet = World.Current.Assets.Instantiate("Prefabs/Demo/Sheet", UIManager.Instance.GetPopupNode())!;
        sheet.Get<Button>()!.Clicked += sheet.Destroy;
        return sheet;
    }

    /// <summary>Most windows show what belongs to a player. This one never signs in.</summary>
    static void StartPlayer()
    {
        if (started.Value.Value) return;
        started.Value.Value = true;
        if (Launcher.GetInstance() == null) SceneObject.Create(nameof(Launcher)).Add<Launcher>();
        GameDefine.Init();
        LaunchScene.StartModules();
        GameMain.LoadData();
        UserMgr.Instance.EnsureNickname();
    }
}
