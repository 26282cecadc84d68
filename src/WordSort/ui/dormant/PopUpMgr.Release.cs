/*
 * Shuts the popup manager down: cancels the timer of each listed popup, removes two event
 * listeners, then ends the round.
 */
namespace WordSort;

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
}
