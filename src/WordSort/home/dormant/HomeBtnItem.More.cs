namespace WordSort;

public sealed partial class HomeBtnItem
{
    public void SetOpenDes() => SetTimeStr(LangMgr.Instance.GetUIText("activity_open"));
}
