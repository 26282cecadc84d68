/*
 * Finds the places and boxes in the lobby that flying things head for, by passing each question
 * down a chain. Calls on HomeMgr go to the current MainNavBar, from there to HomeUI, and on to its
 * top bar or level button. A missing link ends the chain early: positions come back as zero, boxes
 * as null. The methods that already start from a page or one of its parts take it as given and
 * look up its button directly.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Where things of the lobby are, for what flies there. What isn't seen is at zero.</summary>
public static class HomePlaces
{
    /// <summary>
    /// Null without a bar and also while another tab is selected, even if a HomeUI instance exists,
    /// so targets on a hidden page are not handed out.
    /// </summary>
    static HomeUI? Home => MainNavBar.Instance?.CheckPage(MainNav.Home) == true ? HomeUI.Instance : null;

    public static Vector3 GetNavTabPos(this HomeMgr home, MainNav page) => MainNavBar.Instance?.GetTabPos(page) ?? default;
    public static Vector3 GetHeadPos(this HomeMgr home) => MainNavBar.Instance?.GetHeadPos() ?? default;
    public static Box? GetHomePropTrans(this HomeMgr home, long propId) => MainNavBar.Instance?.GetHomePropTrans(propId);

    /// <summary>
    /// The enum's number is the index into navItems, so the two must keep the same order. A number
    /// outside the list gives zero instead of an exception.
    /// </summary>
    public static Vector3 GetTabPos(this MainNavBar bar, MainNav page) => bar.navItems.ElementAtOrDefault((int)page)?.Box.WorldPosition ?? default;
    public static Vector3 GetHeadPos(this MainNavBar bar) => Home?.homeTop.GetHeadPos() ?? default;
    public static Box? GetHomePropTrans(this MainNavBar bar, long propId) => Home?.GetPropTargetTrans(propId);

    /// <summary>
    /// Ids other than GOLD and LIFE, unknown ones included, end at the level button, so a caller
    /// that has a page gets a target for whatever id it passes.
    /// </summary>
    public static Box GetPropTargetTrans(this HomeUI page, long propId) => (PropId)propId switch
    {
        PropId.GOLD => page.homeTop.GetGoldTrans(),
        PropId.LIFE => page.homeTop.GetLifeTrans(),
        _ => page.homeLevel.GetLevelTrans(),
    };

    /// <summary>Nobody earns anything there.</summary>
    public static Vector3 GetEarningsPos(this HomeUI page) => default;

    public static Box GetLevelTrans(this HomeLevel level) => level.btnLevel.Box;

    // --- The top of the page

    public static Box GetGoldTrans(this HomeTop top) => top.goldBtn.Box;
    public static Box GetLifeTrans(this HomeTop top) => top.lifeBtn.Box;

    public static Vector3 GetStarPos(this HomeTop top) => default;
    public static CurrencyDuangEffect? GetStarEffect(this HomeTop top) => null;
    public static void ChangeEarnings(this HomeTop top) { }
    public static void ResetEarningsFromPassLevel(this HomeTop top) { }
    public static void RefreshLanguage(this HomeTop top) { }

    /// <summary>Stars have no counter: they belong to the portrait.</summary>
    public static Box GetStarTrans(this HomeTop top) => top.headBtn.Box;

    public static Vector3 GetHeadPos(this HomeTop top) => top.headBtn.Box.WorldPosition;
    /// <summary>
    /// Without a HomeUserHeadTasks below the portrait button, the portrait itself is the target.
    /// </summary>
    public static Vector3 GetHeadTaskPos(this HomeTop top) => top.Tasks()?.GetTaskStarPos() ?? top.GetHeadPos();
    public static Vector3 GetHeadUpGradeTaskPos(this HomeTop top) => top.Tasks()?.GetUpGradeTaskStarPos() ?? top.GetHeadPos();

    /// <summary>
    /// Searched anew on each call and not kept, so a task component that is added or removed later
    /// is noticed.
    /// </summary>
    static HomeUserHeadTasks? Tasks(this HomeTop top) => top.headBtn.Owner.GetInChildren<HomeUserHeadTasks>().FirstOrDefault();
}
