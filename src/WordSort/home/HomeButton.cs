using Engine;

namespace WordSort;

public enum SidesType { None, Left, Right }

/// <summary>
/// A button at a side of the home page, behind which something of its part of the game waits: when it is there, what it tells, and what it
/// opens. A <see cref="Feature"/> names its buttons.
/// </summary>
/// <param name="kind">its place among the others, and what <see cref="MainNavBar.RefreshCurPage"/> is told to show it anew</param>
/// <param name="icon">the sprite on its plate</param>
public abstract class HomeButton(SidesType side, RefreshType kind, string icon)
{
    public SidesType Side => side;
    public RefreshType Kind => kind;
    public string Icon => icon;

    /// <summary>For a button that shows more than others: a template that starts from the common one.</summary>
    public virtual string Template => "Prefabs/Lobby/UI/HomeBtnItem";

    /// <summary>Whether the player sees it now.</summary>
    public abstract bool IsOpen { get; }

    public abstract void OnClick();

    /// <summary>Fills in the label, the red dot or the count, while it is open.</summary>
    public virtual void Show(HomeBtnItem item) { }

    /// <summary>Shows how the shares of a won level arrive, and releases those that are its own through <see cref="HomeMgr.Release"/>.</summary>
    /// <returns>null when none is</returns>
    public virtual Tween? PlayResult(HomeBtnItem item, IReadOnlyList<ActivityCollectData> shares) => null;
}
