using Messages;

namespace WordSort;

public static partial class LoginHelper
{
    public static string GetCachedNickname() => PlayerPrefsUtils.GetString(NicknameKey);
}

public sealed partial class LoginMgr
{
    /// <summary>Whole days.</summary>
    public int GetDaysSinceLastLogin() =>
        IsNeverLoggedIn() ? 0 : (int)Math.Max(0, (TimeHelper.GetServerTimeMs() - Account.lastLoginTime) / 86_400_000);

    /// <inheritdoc cref="DeviceSeed.Compute(string, string)"/>
    public static long ComputeSeed(string deviceId, string time) => DeviceSeed.Compute(deviceId, time);

    public Task LoginByApple(string id, string token, Action? successAction = null) => LoginOutside(LoginType.APPLE, successAction, () =>
        LobbyApi.LoginByApple(new()
        {
            deviceId = deviceId, regTime = regTime, seed = seed, deviceType = DeviceType, downloadChannel = DownloadChannel, language = Language,
            appleId = id, token = token,
        }));
}
