namespace WordSort;

public enum LoginType { DEVICE = 1, FACEBOOK = 3, APPLE = 4 }

/// <summary>The sign-in with one kind of outside account.</summary>
public sealed class SDKInfo
{
    public bool isLogined;

    /// <summary>The id that the lobby gave to the account.</summary>
    public string deviceId = "";
}

public sealed class SDKLoginInfo
{
    public SDKInfo FaceBookLogin = new(), AppleLogin = new();

    /// <summary>For the next start.</summary>
    public LoginType LastLoginType = LoginType.DEVICE;
}

/// <summary>One for this computer, whoever plays.</summary>
public sealed class CacheSDKLoginInfo : CacheWithKey<SDKLoginInfo>
{
    protected override string RawKey => PPDefine.SDKLoginInfo;
    protected override bool Secret => true;
    public override string GetKey() => RawKey;
}
