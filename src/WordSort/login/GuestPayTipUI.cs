/*
 * Shows a guest the tip about his purchase and reports to the lobby that it was read. The accept
 * button takes the same way out as closing, through `OnCloseBtnDown`, and the follow-up action is
 * kept in `WhenGone`.
 */
using Engine;

namespace WordSort;

/// <summary>Tells a guest, after his first purchase, where it is kept.</summary>
public sealed class GuestPayTipUI : PopupUIBase
{
    const int GuestTip = 2;

    public Button btnAccept = null!;

    /// <summary>What the purchase goes on with.</summary>
    public void SetOnCloseAction(Action? action) => WhenGone = action;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnAccept, OnCloseBtnDown);
    }

    public override void OnCloseBtnDown()
    {
        // Offline the lobby isn't told. Online the call isn't awaited, so closing doesn't wait for
        // the answer, and a refusal is only logged.
        if (LoginMgr.Instance.IsOnline()) Tell().Forget("telling that the tip was read");
        base.OnCloseBtnDown();
    }

    static async Task Tell()
    {
        try { await LobbyApi.AcceptPrivacy(new() { agreeTime = TimeHelper.GetLocalTimeMs(), privacyType = GuestTip }).ToTask(); }
        catch (LobbyFailure failure) { Debuger.LogError("GuestPayTipUI Error:" + failure.Message); }
    }
}
