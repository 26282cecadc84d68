using Engine;

namespace WordSort;

/// <summary>The strip at the bottom of every screen. It shows another picture each time that it comes, and then stands still.</summary>
public sealed class TestBanner : Component
{
    const int Pictures = 2;

    int shown;

    public Image view = null!;

    /// <summary>Darkens the strip as the screen is behind a popup.</summary>
    public Image shade = null!;

    public TextLocalize words = null!;

    public static TestBanner Make()
    {
        var made = World.Current.Assets.Instantiate("Prefabs/Billing/TestBanner")!;
        made.Name = nameof(TestBanner);
        made.Persist();
        return made.Get<TestBanner>()!;
    }

    protected override void Activated()
    {
        base.Activated();
        shown = shown % Pictures + 1;
        view.Sprite = World.Current.Assets.Sprite($"parts-market/banner-view-{shown}");
        words.SetTextKey($"advert_banner_{shown}");
    }

    protected override void LateFrame()
    {
        base.LateFrame();
        shade.Alpha = UIMaskManager.GetInstance()?.Darkness ?? 0;
    }
}
