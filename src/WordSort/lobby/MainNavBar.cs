using Engine;

namespace WordSort;

/// <summary>The lobby's bar with its pages.</summary>
public sealed class MainNavBar : Component
{
    static readonly PerWorldReference<MainNavBar> instance = new();

    /// <summary>Null outside the lobby.</summary>
    public static MainNavBar? Instance => instance.Value;

    /// <summary>While the pages change.</summary>
    public bool IsPlaying { get; set; }

    public MainNav NowNav { get; set; } = MainNav.Home;

    /// <summary>Shows whether a page is open to the player by now.</summary>
    public void RefreshUnlockState(MainNav page) { }

    public bool CheckPage(MainNav page) => NowNav == page;

    protected override void Created()
    {
        base.Created();
        instance.Value = this;
    }
}
