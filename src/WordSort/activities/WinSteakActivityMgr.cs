namespace WordSort;

/// <summary>The ranking by wins in a row.</summary>
public sealed class WinSteakActivityMgr : Singleton<WinSteakActivityMgr>
{
    public bool IsOpen() => false;
    public Task QueryUserInfo(bool isLoginEnter) => Task.CompletedTask;

    /// <summary>A level of the campaign is over.</summary>
    public void UploadLevelResult(bool isWin, bool keepWinCount) { }
}
