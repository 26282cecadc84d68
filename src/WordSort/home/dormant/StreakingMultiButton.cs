using Engine;

namespace WordSort;

/// <summary>Tells of what a run of wins multiplies. Its moment never comes.</summary>
public sealed class StreakingMultiButton() : HomeButton(SidesType.Right, RefreshType.StreakingMulti, "parts/icon-streak")
{
    public override bool IsOpen => false;

    public override void OnClick()
    {
        GuideMgr.Instance.FinishGuide(LocalGuideType.WinStreak);
        UIManager.Instance.ShowUIForms(UIDataDefine.WinStreakmultiplierUI);
    }
}

public static class HomeSideExtensions
{
    public static void ShowStreakingMultiState(this HomeRight side, bool show)
    {
        var name = $"{RefreshType.StreakingMulti}";
        if (show && side.layoutGroup.Owner.Find(name) == null) side.Add(new StreakingMultiButton());
        if (side.layoutGroup.Owner.Find(name) is { } button) button.ActiveSelf = show;
    }

    // --- Presses on buttons that no side has

    /// <summary>The server's time, when it was last asked for long ago.</summary>
    /// <param name="last">then, by this device's clock in milliseconds</param>
    public static void OnClickSyncTime(this HomeLeft side, long last)
    {
        const long SyncTimeInterval = 43_200_000;
        if (TimeHelper.GetLocalTimeMs() - last > SyncTimeInterval) LoginMgr.Instance.SyncServerTime().Forget("asking for the server's time");
    }

    public static void OnClickOperationShop(this HomeLeft side) => Unavailable.OpenOrTell(UIDataDefine.OperationShopUI);

    public static void OnClickWinStreak(this HomeLeft side)
    {
        if (GuideMgr.Instance.IsGuiding(LocalGuideType.WinStreak)) GuideMgr.Instance.Execute(LocalGuideType.WinStreak);
        UIManager.Instance.ShowUIForms(UIDataDefine.WinStreakmultiplierUI);
    }
}
