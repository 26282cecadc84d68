namespace WordSort;

public sealed partial class HomeUI
{
    protected override void Activated()
    {
        base.Activated();
        if (!EmailAPIHelper.isReqEmailLiast) return;
        EmailAPIHelper.isReqEmailLiast = false;
        EmailAPIHelper.QueryMailList();
    }

    /// <summary>Who has passed all levels is told once of what comes then.</summary>
    public bool IsPopRoundMatch => LevelMgr.Instance.IsAllLevelsPassed() && LevelMgr.Instance.GetRankLevel() == 0
        && PlayerPrefsUtils.GetInt($"{LoginMgr.Instance.deviceId}int_RoundMatchEnter1.0.0.0") != 1 && Result != null && UIManager.Instance.GetShowedUICount() == 0;

    /// <summary>The show of the last win is over at once.</summary>
    public void HideLevelCompleteAnim()
    {
        if (!_inGameBackAnim) return;
        StopReturn();
        HomeMgr.Instance.ImmediateClearAni();
        Rest();
    }
}
