namespace WordSort;

/// <summary>Small things that the sign-in keeps on the device.</summary>
public static class LoginHelper
{
    const string NicknameKey = "usernickname";

    public static string GetCachedNickname() => PlayerPrefsUtils.GetString(NicknameKey + LoginMgr.Instance.deviceId);
    public static void SaveCachedNickname(string name) => PlayerPrefsUtils.SetString(NicknameKey + LoginMgr.Instance.deviceId, name);
}
