using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>A part of the lobby that can leave the screen, and come back to where it stood.</summary>
public sealed class SlideAway : Component
{
    const float Slow = 0.3f, Fast = 0.2f;

    Sequence? moving;
    Vector2? stood;

    /// <summary>Only who has sent it away with this mark brings it back.</summary>
    public bool IsLocked { get; set; }

    public bool IsAway => stood != null;

    public static SlideAway Of(Component part) => part.Owner.GetOrAdd<SlideAway>();

    /// <param name="axis">0 = x, 1 = y</param>
    /// <param name="over">so far it goes the other way first</param>
    public void Leave(int axis, float by, float over, Action? done = null)
    {
        var place = (stood ??= Box.AnchoredPosition)[axis];
        Move(axis, place + over, Fast, place + by, Slow, done);
    }

    public void Return(int axis, float over, Action? done = null)
    {
        if (stood is { } place) Move(axis, place[axis] + over, Slow, place[axis], Fast, () =>
        {
            (stood, IsLocked) = (null, false);
            done?.Invoke();
        });
    }

    void Move(int axis, float first, float firstSeconds, float second, float secondSeconds, Action? done) => moving = axis == 0
        ? MainHelper.MoveAnchorXTwoStep(moving, Box, first, firstSeconds, second, secondSeconds, done)
        : MainHelper.MoveAnchorYTwoStep(moving, Box, first, firstSeconds, second, secondSeconds, done);

    /// <summary>With the lobby, which comes back as a whole.</summary>
    protected override void Deactivated()
    {
        moving?.Kill();
        if (stood is { } place) Box.AnchoredPosition = place;
        (stood, IsLocked) = (null, false);
        base.Deactivated();
    }
}

/// <summary>The lobby makes room for something else: its bar and the parts of the home page slide off, and back.</summary>
public static class LobbySlides
{
    const float Over = 50, Away = 500;

    /// <param name="done">called at once</param>
    public static void OnUIExit(this MainUI lobby, Action? done = null)
    {
        var bar = SlideAway.Of(lobby.navBar);
        if (bar.IsAway) return;
        HomeMgr.Instance.ShowMask(eMaskType.All);
        bar.Leave(1, -Away, Over, HomeMgr.Instance.HideMask);
        HomeUI.Instance?.OnUIExit();
        done?.Invoke();
    }

    /// <param name="done">called when all stand again; not when they stood</param>
    public static void OnUIEnter(this MainUI lobby, Action? done = null)
    {
        var bar = SlideAway.Of(lobby.navBar);
        if (!bar.IsAway) return;
        HomeMgr.Instance.ShowMask(eMaskType.All);
        bar.Return(1, Over, () =>
        {
            HomeMgr.Instance.HideMask();
            done?.Invoke();
        });
        HomeUI.Instance?.OnUIEnter();
    }

    public static void OnUIExit(this HomeUI page)
    {
        SlideAway.Of(page.homeLevel).Leave(1, -2 * Away, Over);
        SlideAway.Of(page.homeTop).Leave(1, Away, -Over);
        page.TwoSideExit(locked: false);
    }

    public static void OnUIEnter(this HomeUI page)
    {
        SlideAway.Of(page.homeLevel).Return(1, Over);
        SlideAway.Of(page.homeTop).Return(1, -Over);
        page.TwoSideEnter(locked: false);
    }

    // --- The columns at the sides

    public static void TwoSideExit(this HomeUI page, bool locked)
    {
        page.homeLeft.PlayExit(locked);
        page.homeRight.PlayExit(locked);
    }

    public static void TwoSideEnter(this HomeUI page, bool locked)
    {
        page.homeLeft.PlayEnter(locked);
        page.homeRight.PlayEnter(locked);
    }

    /// <param name="locked">only <see cref="PlayEnter"/> with the same brings it back</param>
    public static void PlayExit(this TwoSidesBase side, bool locked)
    {
        var column = SlideAway.Of(side);
        column.IsLocked |= locked;
        column.Leave(0, side is HomeLeft ? -Away : Away, side is HomeLeft ? Over : -Over);
    }

    public static void PlayEnter(this TwoSidesBase side, bool locked)
    {
        var column = SlideAway.Of(side);
        if (!column.IsLocked || locked) column.Return(0, side is HomeLeft ? Over : -Over);
    }
}

public sealed partial class MainUI
{
    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventManager.Instance.controlMainUIPanel, shown => m_panel!.Box.Scale = shown ? Vector3.One : new(0, 1, 1));
    }
}
