/*
 * Lets the player pick one of two roles and keeps the pick under a key of this device. Display
 * starts from the kept role, a press on either role goes through Choose, and the continue button
 * runs Save, which stores the role, closes the window, raises roleChanged and last tells the
 * lobby.
 */
using Engine;

namespace WordSort;

/// <summary>The player chooses whom he plays as.</summary>
public sealed class ChangeRoleUI : PopupUIBase
{
    public static readonly UIData Window = new(eUIName.ChangeRoleUI, "Prefabs/Setting/UI/ChangeRoleUI");

    UserSex curSex;

    public Button btnBoy = null!, btnGirl = null!, btnContinue = null!, btnContinueGrey = null!;

    static string Key => PPDefine.int_sex + LoginMgr.Instance.deviceId;

    static UserSex Kept
    {
        // With nothing stored under the key, the role from the login info counts.
        get => (UserSex)PlayerPrefsUtils.GetInt(Key, LoginMgr.Instance.LoginInfo.Value.sex);
        set => PlayerPrefsUtils.SetInt(Key, (int)value);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnBoy, () => Choose(UserSex.Boy));
        this.Listen(btnGirl, () => Choose(UserSex.Girl));
        this.Listen(btnContinueGrey, () => UIManager.Instance.ShowToastForKey("setting_role_tip1"));
        this.Listen(btnContinue, () => Save().Forget("changing the role"));
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        Choose(Kept);
    }

    /// <summary>
    /// Continue works only for a role that differs from Kept: with Boy kept, Boy shows the grey
    /// button and Girl the real one.
    /// </summary>
    void Choose(UserSex role)
    {
        curSex = role;
        var isBoy = role == UserSex.Boy;
        (btnBoy.Owner.Find("Select")!.ActiveSelf, btnGirl.Owner.Find("Select")!.ActiveSelf) = (isBoy, !isBoy);
        (btnContinue.Owner.ActiveSelf, btnContinueGrey.Owner.ActiveSelf) = (role != Kept, role == Kept);
    }

    /// <summary>It counts on this device whatever the lobby says.</summary>
    async Task Save()
    {
        // The local copy lets the event and the request carry the same role, whatever becomes of
        // curSex after closing.
        var role = Kept = curSex;
        CloseSelf();
        UIManager.Instance.ShowToastForKey("role_saved");
        EventManager.Instance.roleChanged.Invoke(role);
        if (LoginMgr.Instance.IsOffline()) return;
        try { await LobbyApi.ChangeSex(new() { sex = (int)role }).ToTask(); }
        catch (LobbyFailure failure) { Debug.LogError("ChangeSexReq Error! Exception:" + failure.Message); }
    }
}
