using Engine;

namespace WordSort;

/// <summary>A button for each window that nothing in the game opens.</summary>
public sealed class DemoDormant : Component
{
    public static readonly IReadOnlyList<(string Name, Action Open)> All = [.. DormantWindows.All, .. OfferSamples.All, .. SocialSamples.All];

    /// <summary>One button, which is copied.</summary>
    public Button sample = null!;

    protected override void Created()
    {
        base.Created();
        if (Launcher.GetInstance() == null) SceneObject.Create(nameof(Launcher)).Add<Launcher>();
        foreach (var (name, open) in All)
        {
            var made = sample.Owner.Copy(sample.Owner.Parent!);
            made.ActiveSelf = true;
            made.Find<UIText>("Caption")!.Content = name;
            made.Get<Button>()!.Clicked += open;
        }
    }
}
