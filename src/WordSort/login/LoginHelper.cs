namespace WordSort;

/// <summary>Small things that the sign-in keeps on the device.</summary>
public static class LoginHelper
{
    static string NicknameKey => PPDefine.int_nickname + LoginMgr.Instance.deviceId;

    public static string GetCachedNickname() => PlayerPrefsUtils.GetString(NicknameKey);
    public static void SaveCachedNickname(string name) => PlayerPrefsUtils.SetString(NicknameKey, name);

    /// <summary>A missing name is only noted.</summary>
    public static bool CheckCachedNickname()
    {
        if (PlayerPrefsUtils.GetString(NicknameKey, LoginMgr.Instance.LoginInfo.Value.nickName) == "") Debug.LogError("nickname is Null");
        return true;
    }

    /// <summary>Tells who has asked for the deletion of the account why nothing opens.</summary>
    public static void ShowDeletionPendingDialog() => Unavailable.Note("the pending deletion");

    /// <summary>Offers to keep an account whose deletion is pending.</summary>
    public static void ShowActivateUI() => Unavailable.Note("keeping an account");

    public static void ShowDeletionCancelledDialog() => Unavailable.Note("the cancelled deletion");

    /// <summary>The player wants notices from the lobby.</summary>
    public static bool IsPushEnabled => Read(PPDefine.int_push + LoginMgr.Instance.deviceId, LoginMgr.Instance.LoginInfo.Value.push);

    /// <summary>Until the lobby knows whether.</summary>
    public static bool IsFirstPush => Read(PPDefine.int_firstpush, true);

    public static void SetFirstPush(bool first) => Write(PPDefine.int_firstpush, first);

    /// <summary>The privacy policy has been answered.</summary>
    public static void SetPolicy(bool answered) => Write(PPDefine.int_Policy, answered);

    /// <summary>The lobby wants the new policy to be accepted.</summary>
    public static bool IsPolicyUpdate => Read(PPDefine.int_Policy_Update);

    public static void SetPolicyUpdate(bool wanted) => Write(PPDefine.int_Policy_Update, wanted);

    /// <summary>The lobby has not yet heard that it was accepted.</summary>
    public static bool IsPolicyAccepting => Read(PPDefine.int_Policy_Accepting);

    public static void SetPolicyAccepting(bool pending) => Write(PPDefine.int_Policy_Accepting, pending);

    static bool Read(string key, bool absent = false) => PlayerPrefsUtils.GetInt(key, absent ? 1 : 0) == 1;

    static void Write(string key, bool value)
    {
        PlayerPrefsUtils.SetInt(key, value ? 1 : 0);
        PlayerPrefsUtils.Save();
    }
}
