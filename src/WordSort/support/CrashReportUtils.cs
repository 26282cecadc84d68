using System.Globalization;

namespace WordSort;

/// <summary>A service that collects crashes, once the player may be told apart there. It can't be had here: what it is told stands in a file.</summary>
public sealed class CrashReportUtils : Singleton<CrashReportUtils>
{
    /// <summary>Null until the start, and without permission.</summary>
    ServiceDiary? diary;

    public bool isInited => diary != null;

    static bool IsAllowed => PlayerPrefsUtils.GetInt(PPDefine.int_CrashReport) == 1;

    public void Init()
    {
        if (isInited || !IsAllowed) return;
        diary = new("crashes");
        diary.Tell("Init", new()
        {
            ["version"] = GameDefine.InsideVersion, ["userId"] = UserMgr.Instance.UserId.ToString(CultureInfo.InvariantCulture),
            ["debug"] = GameDefine.VersionType != VersionType.RELEASE,
        });
    }

    public void SetUserId(string userId)
    {
        if (IsAllowed) diary?.Tell("SetUserId", new() { ["userId"] = userId });
    }
}
