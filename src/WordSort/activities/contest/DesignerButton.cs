using Engine;

namespace WordSort;

/// <summary>The way to the contest: it tells how far the player is, and how long one may join, has to wait or can still win.</summary>
public sealed class DesignerButton() : HomeButton(SidesType.Left, RefreshType.Designer, "parts/icon-designer")
{
    const string DesignerFinishedTimeKey = "DesignerFinishedTimeKey";

    static DesignerMgr Contest => DesignerMgr.Instance;

    public override string Template => "Prefabs/Activity/Designer/DesignerBtnItem";
    public override bool IsOpen => Contest.IsOpen();

    public override void Show(HomeBtnItem item)
    {
        var own = Contest.OwnRecord;
        item.Get<DesignerBtnItem>()!.Show(own, Contest.IsCompleted, Contest.IsCoolingDown);
        item.SetRed(Contest.HasResult);
        ActivityHelper.CancelTask(DesignerFinishedTimeKey);
        if (Contest.IsCompleted) item.SetTimeStr(LangMgr.Instance.GetUIText("win_collect"));
        else if (own is { received: not 0 })
        {
            item.SetFinishDes();
            ActivityHelper.ScheduleTask(DesignerFinishedTimeKey, own.finishedTime, () =>
            {
                Contest.Refresh();
                // Its climb is forgotten.
                UIManager.GetInstance()?.DestroyUIForms(UIDataDefine.DesignerUI);
                Ask();
            });
        }
        else if (Contest.IsCoolingDown) item.SetTime(Contest.CooledDownAt, () => MainNavBar.RefreshHome(RefreshType.Designer));
        else item.SetTime(Contest.FinishedTime, Ask);
        // 1 = not in it, 2 = in it, 3 = a prize waits, 4 = it was paid.
        TrackEvent.TrackActivityOncePerType(Contest.ActivityId, Contest.Kind, Contest.IsCompleted ? 3 : own == null ? 1 : own.received == 0 ? 2 : 4);
    }

    static void Ask() => ActivityMgr.Instance.QueryActivity(ActivityCfgType.ActivityDesigner).Forget("asking for the contest");

    public override void OnClick()
    {
        // 1 = not in it, 2 = its time is over, 3 = a prize waits, 4 = in it.
        TrackEvent.TrackActivityStatus(Contest.ActivityId, Contest.Kind, Contest.IsCompleted ? 3 : Contest.OwnRecord == null ? 1 : Contest.IsExpired ? 2 : 4);
        Contest.ClearRedDot();
        if (Contest.OwnRecord == null && Contest.tempRecord == null) UIManager.Instance.ShowUIForms(UIDataDefine.DesignerEnableUI);
        else DesignerUI.Open();
    }
}
