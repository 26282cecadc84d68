using Engine;

namespace WordSort;

/// <summary>Visits to other players' places. There are none: everybody is at home.</summary>
public sealed class VisitManager : Singleton<VisitManager>
{
    public const long GuideNPCid = -1;

    public bool visitNpc => true;
    public bool IsVisiting() => false;
}

/// <summary>A page of the lobby without anything on it yet.</summary>
public sealed class PlaceholderUI : LobbyTabBaseUI;

/// <summary>A button for matches, which stays hidden.</summary>
public sealed class BtnMatch : Component
{
    protected override void Activated()
    {
        base.Activated();
        if (Get<Button>() is { } button) this.Listen(button, OnClick);
        Refresh();
    }

    /// <summary>Whose results don't count plays no matches.</summary>
    static void OnClick()
    {
        if (UserMgr.Instance.IsBlack) UIManager.Instance.ShowNoNetworkToast();
    }

    public void Refresh() => Owner.ActiveSelf = false;
}

/// <summary>Another player's place.</summary>
public sealed class VisitUI : FixedUIBase;

/// <summary>What is new in a version of the game.</summary>
public sealed record UpdateInfolist(IReadOnlyList<string> Files);

/// <summary>The versions of which the player could read.</summary>
public sealed class UpdateManager
{
    public List<UpdateInfolist> Updates { get; } = [];
}
