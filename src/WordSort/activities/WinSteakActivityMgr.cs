namespace WordSort;

/// <summary>The ranking by wins in a row.</summary>
public sealed class WinSteakActivityMgr : Singleton<WinSteakActivityMgr>
{
    public Task QueryUserInfo(bool isLoginEnter) => Task.CompletedTask;
}
