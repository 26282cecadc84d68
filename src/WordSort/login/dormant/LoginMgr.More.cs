using Messages;
using LoginRecord = wordmsg.user.LoginInfo;

namespace WordSort;

public static partial class LoginHelper
{
    public static string GetCachedNickname() => PlayerPrefsUtils.GetString(NicknameKey);
}

public sealed partial class LoginMgr
{
    GameExtendQueryInfo? _gameExQueryInfo;
    GameQueryInfo? _gameQueryInfo;
    bool _reReqGameInfo;

    // Who was known here before the lobby told last whose game it is.

    public long oldUserId { get; private set; }
    public string oldDeviceID { get; private set; } = "";
    public bool _deviceIdChange { get; private set; }

    public GetSurveyResponse.SurveyInfo? SurveyInfo { get; set; }

    partial void NoteChange(LoginRecord account) => (oldUserId, oldDeviceID, _deviceIdChange) = (Account.userId, deviceId, account.deviceId != deviceId);

    /// <summary>The answer tells this game nothing.</summary>
    public Task QueryDomain() => LobbyApi.GetDomain(new() { language = Language }).ToTask();

    public async Task QueryExtend()
    {
        if ((await LobbyApi.QueryGameExtend().ToTask()).result is { } told) OnGameExtendQuery(told);
    }

    public void OnGameExtendQuery(GameExtendQueryInfo told) => _gameExQueryInfo = told;

    /// <summary>Only keeps it: prizes that wait to be sent are the player's, however far the lobby thinks he is.</summary>
    public void OnGameQuery(GameQueryInfo told) => _gameQueryInfo = told;

    public void SetReReqGameInfo(bool again) => _reReqGameInfo = again;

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
