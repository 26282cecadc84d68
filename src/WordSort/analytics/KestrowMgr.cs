/*
 * Writes who plays, and tagged lines of text, to a ServiceDiary named "tracking". Init creates the
 * diary and tells it the app, device and user; before that, UpdateUserId and WriteCustomLog do
 * nothing.
 */
using Engine;

namespace WordSort;

/// <summary>The game's own tracking: who plays, and custom lines about what goes wrong out there.</summary>
public sealed partial class KestrowMgr : Singleton<KestrowMgr>
{
    const string NetDelay = "TRACK_NET_DELAY";

    /// <summary>Null until the start.</summary>
    ServiceDiary? diary;

    public bool isInited => diary != null;

    public void Init()
    {
        if (isInited) return;
        diary = new("tracking");
        diary.Tell("Init", new()
        {
            ["appId"] = KestDefine.AppId, ["channel"] = KestDefine.AppChannel, ["deviceId"] = KestDefine.DeviceId, ["userId"] = KestDefine.UserId,
            ["app"] = KestDefine.AppNameSpace, ["environment"] = (int)KestDefine.Env,
        });
        // Must follow the creation of the diary, since WriteCustomLog would otherwise drop this
        // line silently.
        WriteCustomLog(NetDelay, $"当前客户端版本:{GameDefine.GetBuildTimeText()},包体时间:{GameDefine.PkgTimestamp},内部版本:{GameDefine.InsideVersion}");
    }

    /// <summary>
    /// Takes no id but reads KestDefine.UserId at the moment of the call, so that value has to be
    /// changed first.
    /// </summary>
    public void UpdateUserId() => diary?.Tell("UpdateUserId", new() { ["userId"] = KestDefine.UserId });

    /// <summary>A line about one subject.</summary>
    public void WriteCustomLog(string tag, string line) => diary?.Tell("WriteCustomLog", new()
    {
        ["version"] = GameDefine.InsideVersion, ["tag"] = tag, ["text"] = line,
        ["network"] = World.Current.Device.Network.Kind switch
        {
            NetworkKind.Local => "WiFi",
            NetworkKind.Mobile => "Carrier Network",
            _ => "None",
        },
    });
}
