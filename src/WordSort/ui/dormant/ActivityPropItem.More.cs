/*
 * Fills an item with either goods or something to wear, and adds an answer to a press, a lock and
 * changes of its looks. The overloads of Init for goods end in the one that takes GoodsInfo, an
 * award has its own, and both go through the private Show, which remembers what is shown and
 * switches the matching objects. Show also empties and hides the button, so answers must be added
 * after Init, and again after the next one. Init leaves the lock as it was.
 */
using Engine;

namespace WordSort;

// Any text, things to wear, a lock, and an answer to a press: for items made from "Prefabs/GetReward/UI/ActivityAwardItem".
public sealed partial class ActivityPropItem
{
    GoodsInfo? goods;
    UserFrameAward award;
    Tween? unlocking;

    public UserHead head = null!;
    public CommonNickText nick = null!;
    public CommonBadge badge = null!;
    public SceneObject sign = null!;
    public Button button = null!;

    /// <summary>Behind the number.</summary>
    public Image? numBg;

    /// <summary>Sparks around it.</summary>
    public SceneObject? effects;

    // --- What it shows. Each of these takes the answer to a press away

    public void Init(long id, int count) =>
        Init(id, id == (long)PropId.GOLD ? GoldMgr.FormatCompact(count) : count < 2 ? "" : PropAssetHelper.CountLabel(count));

    public void Init(long id, string text) => Init(new GoodsInfo { goodsId = (int)id }, text);

    public void Init(GoodsInfo shown, string text)
    {
        // With an id of 0 the former content stays, and so does its answer to a press.
        if (!Knows(shown.goodsId)) return;
        if (IconOf(shown.goodsId) is { } sprite) SetIcon(sprite);
        Show(shown, default, text);
    }

    public void Init(UserFrameAward shown)
    {
        if (!Knows(shown._id)) return;
        // The expiry is divided by 1000 before it is formatted: 60000 is passed on as 60. An
        // expiry of 0 leaves the text empty.
        Show(null, shown, shown._expireTime == 0 ? "" : TimeHelper.FormatShortDuration(shown._expireTime / 1000));
        if (shown._type == eFrameAwardType.HeadFrame) head.RefreshHeadBg(shown._id);
        if (shown._type == eFrameAwardType.NameFrame) nick.ShowNick("Nick", shown._id);
        if (shown._type == eFrameAwardType.HeadBadge) badge.ShowBadge(shown._id);
    }

    static bool Knows(long id)
    {
        if (id == 0) Debuger.LogError("ActivityPropItem: nothing to show");
        return id != 0;
    }

    /// <summary>
    /// For goods, worn is default, so hiding the three wearables relies on the zero value of
    /// eFrameAwardType being none of their kinds.
    /// </summary>
    void Show(GoodsInfo? good, UserFrameAward worn, string text)
    {
        (goods, award, txtNum.Content) = (good, worn, text);
        icon.Owner.ActiveSelf = good != null;
        head.Owner.ActiveSelf = worn._type == eFrameAwardType.HeadFrame;
        nick.Owner.ActiveSelf = worn._type == eFrameAwardType.NameFrame;
        badge.Owner.ActiveSelf = worn._type == eFrameAwardType.HeadBadge;
        button.RemoveAllClicked();
        button.Owner.ActiveSelf = false;
    }

    // --- Presses, and the lock

    public void AddClickPropAction(Action<GoodsInfo> action) => Answer(() => { if (goods != null) action(goods); });
    /// <summary>
    /// The award is read at the press. While goods are shown its id is 0, and the action isn't
    /// called.
    /// </summary>
    public void AddClickSpecialAwardAction(Action<UserFrameAward> action) => Answer(() => { if (award._id != 0) action(award); });

    void Answer(Action action)
    {
        button.Owner.ActiveSelf = true;
        button.Clicked += action;
    }

    /// <param name="animated">the lock is seen to go</param>
    public void ShowLock(bool locked, bool animated = false)
    {
        // An unlocking still under way would go on shrinking the sign and then hide it, even when
        // it is locked again. The scale is reset because a finished one leaves it at 0.
        unlocking?.Kill();
        sign.Box.Scale = new(1);
        sign.ActiveSelf = locked || animated;
        if (!locked && animated) unlocking = sign.Box.ScaleTo(0, 0.3f).Ease(Ease.InBack).OnComplete(() => sign.ActiveSelf = false);
    }

    // --- Its looks

    public void SetIcon(Sprite sprite)
    {
        icon.Sprite = sprite;
        icon.SetNativeSize();
    }

    public void SetText(string text) => txtNum.Content = text;
    public void SetTextSize(float size) => txtNum.Size = size;

    /// <param name="narrow">for short numbers</param>
    public void SetTextBg(IntegratedNumBgType kind, bool narrow)
    {
        if (numBg == null) return;
        numBg.Owner.ActiveSelf = kind == IntegratedNumBgType.Green;
        numBg.Box.Width = narrow ? 84 : 126;
        // A background that comes after the number among the siblings would cover it, so it takes
        // the number's place in the order.
        if (numBg.Owner.SiblingIndex > txtNum.Owner.SiblingIndex) numBg.Owner.SiblingIndex = txtNum.Owner.SiblingIndex;
    }

    public void EffectsSetActive(bool on) => effects?.ActiveSelf = on;
    public void SetBtnIconWidthHeight(float width, float height) => button.Box.SizeDelta = new(width, height);
    public void SetScale(float scale) => Box.Scale = new(scale);
    public void SetWidthHeight(float width, float height) => Box.SizeDelta = new(width, height);
    public void SetIconRaycastTarget(bool on) => icon.Touchable = on;
    public void Show() => Owner.ActiveSelf = true;
    public void Hide() => Owner.ActiveSelf = false;
}
