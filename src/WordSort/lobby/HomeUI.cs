namespace WordSort;

/// <summary>The lobby's home page.</summary>
public sealed class HomeUI : LobbyTabBaseUI
{
    static readonly PerWorldReference<HomeUI> instance = new();

    public static HomeUI? Instance => instance.Value;

    /// <summary>While what was won in a level flies to its place.</summary>
    public bool _inGameBackAnim { get; set; }

    protected override void InitComponents()
    {
        base.InitComponents();
        instance.Value = this;
    }
}
