namespace WordSort;

public static partial class PopUpDataFactory
{
    /// <summary>Popups that a round shows without counting them: none.</summary>
    public static IReadOnlyList<PopUpData> GetPopUpWhiteList() => [];

    public static T? Get<T>() where T : PopUpData => GetPopUpList().OfType<T>().FirstOrDefault();
}

public sealed partial class PopUpMgr
{
    public override void Release()
    {
        base.Release();
        foreach (var record in PopUpDataFactory.GetPopUpList()) record.CancelPopUpTimer();
        EventManager.Instance.onSceneLoadFinish.RemoveListener(OnSceneLoadFinish);
        EventManager.Instance.UIHide.RemoveListener(OnUIHide);
        EndRound();
    }

    /// <summary>Whether one, or any, is still to come in this round.</summary>
    public bool HasReadyPopUp(PopUpType type = PopUpType.None) =>
        IsRunning && _popQueue.Skip(_popIndex).Any(record => (type == PopUpType.None || record.popUpType == type) && record.CanPopUp());
}
