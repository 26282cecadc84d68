using wordmsg.user;

namespace WordSort;

/// <summary>The account as the lobby told it last. One for this computer: it says whose the other caches are.</summary>
public sealed class CacheLoginInfo : CacheWithKey<LoginInfo>
{
    protected override string RawKey => PPDefine.LoginInfo;
    protected override bool Secret => true;
    public override string GetKey() => RawKey;
}
