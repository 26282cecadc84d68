using System.Numerics;
using Engine;

namespace WordSort;

public enum ActivityTitleBgType { Preview, Main }

/// <summary>A player who was tapped on an activity's page, and the window that gives way to his card.</summary>
public readonly record struct ButtonTipData(long guildId, long userId, Vector3 pos, bool isTop, long activityId = 0, string batchId = "", UIData? closeUiData = null, string referPageName = "");

/// <summary>The frame of an activity's page: its title, the time that is left, and tips that any press closes.</summary>
public class ActivityCommonBg : Component
{
    /// <summary>Milliseconds in which the press that closed a player's tip doesn't open it again.</summary>
    const long MinPopIntervalTime = 150;

    PreviewTipCtrBase? previewTip;
    ButtonTip? buttonTip;
    ButtonTipData lastBtnTipData;
    long lastDownBtnTime;
    bool isButtonTipShown;

    public TextLocalize Title = null!;
    public Button btnClose = null!;
    public ActivityCommonTimer timer = null!;

    /// <summary>Off: tips stay until they are hidden.</summary>
    public bool PopUpdateEnable = true;

    public ActivityTitleBgType TitleType = ActivityTitleBgType.Main;

    /// <summary>The key of the title that such a page has.</summary>
    public string HeadKey => TitleType == ActivityTitleBgType.Preview ? "activity_pre_head" : "activity_head";

    static long Now => TimeHelper.GetLocalTimeMs();

    public void SetTitleKey(string key)
    {
        if (key != "") Title.SetTextKey(key);
    }

    public void SetTime(long deadline, Action? onFinish) => timer.SetTime(deadline, onFinish);
    public void SetFinishTime() => timer.SetFinishTime();

    public static void ShowExpiredToast() => UIManager.Instance.ShowToastForKey("activity_expired_tip");
    public static void ShowNetworkingToast() => UIManager.Instance.ShowNoNetworkToast();

    // --- Tips

    public void ShowPreviewTip(Vector3 position, IReadOnlyList<GoodsInfo> goods) => ShowPreviewTip(goods, tip => tip.Show(position, goods));

    /// <param name="above">the tip stands above the point</param>
    public void ShowPreviewTip(Vector3 position, IReadOnlyList<GoodsInfo> goods, bool above) => ShowPreviewTip(goods, tip => tip.Show(position, goods, above));

    void ShowPreviewTip(IReadOnlyList<GoodsInfo> goods, Action<PreviewTipCtrBase> show)
    {
        PopTipHide();
        if (goods.Count > 0) show(previewTip ??= new DailyChallengePreviewTip(Owner));
    }

    /// <summary>The player himself has none, unless it is about his guild.</summary>
    public void ShowButtonTip(ButtonTipData data, bool isGuild)
    {
        if (data.userId == lastBtnTipData.userId && Now - lastDownBtnTime < MinPopIntervalTime) return;
        PopTipHide();
        if (data.userId == UserMgr.Instance.UserId && !(isGuild && data.guildId > 0)) return;
        lastBtnTipData = data;
        buttonTip = buttonTip.OrNull() ?? ButtonTip.Create(Owner.Parent!);
        buttonTip?.SetData(data.guildId, data.userId, data.closeUiData, data.activityId, data.batchId,
            PopUpdateEnable ? ButtonTip.CloseType.AnyWithoutConsume : ButtonTip.CloseType.Hosted);
        buttonTip?.SetPos(data.pos, data.isTop);
    }

    public void PopTipHide()
    {
        if (buttonTip.Alive()) buttonTip.Hide();
        previewTip?.Hide();
    }

    protected override void Frame()
    {
        base.Frame();
        if (PopUpdateEnable && World.Current.Touch.PressedNow) previewTip?.Hide();
        var isShown = buttonTip.Alive() && buttonTip.IsShow();
        if (isButtonTipShown && !isShown) lastDownBtnTime = Now;
        isButtonTipShown = isShown;
    }
}
