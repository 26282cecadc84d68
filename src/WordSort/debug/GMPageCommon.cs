/*
 * Rows for switches of the running game, the identity of the device, notices and crashes. Toggles
 * and Once rows wait for "Confirm", and Once rows do something only if they were switched on;
 * buttons and input rows act when pressed. What opens a window or a toast of its own goes through
 * Leave, which closes the tools first.
 */
using System.Globalization;
using Engine;

namespace WordSort;

/// <summary>Switches of this run, other players, notices, crashes.</summary>
sealed class GMPageCommon : IGMPage
{
    public string PageName => "Common";

    public IEnumerable<GMUIStyle> BuildStyles() =>
    [
        GMUIStyle.Once("Delete local cache and quit: the lobby gives it all back", LastThing.ClearData),
        GMUIStyle.Toggle("Log printing", Log.Filter == LogKind.Information, isOn => Log.Filter = isOn ? LogKind.Information : LogKind.Error),
        GMUIStyle.Toggle("Level hint GM: a button that selects a group", WordGameDefine.TestButtonEnable, isOn =>
        {
            // Set before the refresh, so that a level on screen is redrawn with the new value.
            // Without such a window only the flag changes, and the next one finds it set.
            WordGameDefine.TestButtonEnable = isOn;
            UIManager.Instance.GetUI(UIDataDefine.WordMatchUI)?.Refresh(default);
        }),
        GMUIStyle.Toggle("Level win: a button in the settings of a level", WordGameDefine.TestWin, isOn => WordGameDefine.TestWin = isOn),
        GMUIStyle.Once("New account: quit, and begin as a new player", () =>
            LastThing.BecomeDevice(string.Create(CultureInfo.InvariantCulture, $"{DeviceUtils.GetDeviceId()}_{TimeHelper.GetLocalTimeMs()}"))),
        GMUIStyle.Toggle("Show top info", Debuger.EnableTopInfo, isOn => Debuger.EnableTopInfo = isOn),
        GMUIStyle.Once("Skip guide: quit, and need none any more", () =>
        {
            // Goes through the enum rather than a list, so a guide type added later is finished
            // too. NONE is left out because it stands for no guide.
            foreach (var guide in Enum.GetValues<LocalGuideType>())
                if (guide != LocalGuideType.NONE) LocalGuideMgr.Instance.SetGuideStatus(guide, LocalGuideStatus.FINISH);
            World.Current.AskToQuit();
        }),
        GMUIStyle.Input("Switch to given device id", entered =>
        {
            // White space is dropped everywhere, also inside, as pasted ids may carry line breaks:
            // " ab c " becomes "abc". If nothing remains, the device keeps its id.
            if (string.Concat(entered.Where(letter => !char.IsWhiteSpace(letter))) is { Length: > 0 } deviceId) LastThing.BecomeDevice(deviceId);
        }, tip: "use with care"),
        GMUIStyle.Button("Current device id: " + LoginMgr.Instance.deviceId, "copy", () => World.Current.Device.Clipboard = LoginMgr.Instance.deviceId),
        GMUIStyle.Input("Toast test", key => Leave(() => UIManager.Instance.ShowToastForKey(key)), tip: "its key"),
        GMUIStyle.Input("Test push, in so many seconds", text => NotificationMgr.Instance.ScheduleTestPush(GMUIStyle.Numbers(text, 1)[0]), "60"),
        GMUIStyle.Button("Test cancel push", NotificationMgr.Instance.CancelTestPush),
        GMUIStyle.Button("Test request push permission", AskForNotices),
        .. Enum.GetValues<CrashKind>().Select(kind => GMUIStyle.Button($"Test crash ({kind})", () => World.Current.Device.Crash(kind))),
        GMUIStyle.Button("Open Hierarchy&Inspector", () => Leave(() => ResourcesManager.Instance.LoadAndInstUI("Prefabs/Test/Hierarchy&Inspector"))),
        GMUIStyle.Button("Launch payment: an order for nothing", () => Leave(() => IAPUtils.Instance.Buy(new()))),
        GMUIStyle.Text($"Current quality level: {QualityMgr.Instance.CurrentLevel}"),
    ];

    static void Leave(Action then)
    {
        // The order matters: the tools lie over every window, so whatever opened before they close
        // would be covered.
        GMUI.Close();
        then();
    }

    static void AskForNotices()
    {
        // With notices already enabled there is nothing to ask for, and the tools stay open
        // without a word.
        if (OSUtils.IsNotificationEnabled()) return;
        Leave(() => UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI, SValue.FromObject(new NoticeData(
            LangMgr.Instance.GetUIText("setting_notify_enable"), LangMgr.Instance.GetUIText("setting_notify_content"), OSUtils.OpenSettingsPage, fontSize: 56, lineSpacing: 1.3f))));
    }
}
