using System.Numerics;
using Engine;

namespace WordSort;

public enum IntegratedNumBgType { None, White, Green }

/// <summary>Where a reward was won: that decides where it flies.</summary>
public enum GetPropUIFromType
{
    None, LevelContinue, HotAir, CashRank, FishingRank, FishingBox, Visit, AdoptPets, CarSpLevel2LevelAward, LevelAward, PointBox, CardPackFinalReward,
}

/// <summary>A good whose picture and number have their places by what it is.</summary>
public abstract class PlacedRewardItem : RewardItemBase
{
    public Vector2 GiftPos = new(0, -30), PropPos;
    public Vector3 GiftScale = Vector3.One, PropScale = Vector3.One;
    public Anchor GoldTextAnchor = Anchor.MiddleCenter, InfiniteTextAnchor = Anchor.MiddleCenter, NumTextAnchor = Anchor.MiddleCenter;

    /// <summary>Behind the number.</summary>
    public Image? numBg;

    public virtual void SetNumBg(IntegratedNumBgType type, long id)
    {
        numBg?.Enabled = type != IntegratedNumBgType.None;
        numBg?.Color = Color.Parse(type == IntegratedNumBgType.Green ? "#58c23a" : "#ffffff");
    }

    public sealed override void ShowReward(long id, int count, int duration) => ShowReward(id, count, duration, show: true);

    /// <param name="show">off: it stays hidden when it was</param>
    public virtual void ShowReward(long id, int count, int duration, bool show)
    {
        base.ShowReward(id, count, duration);
        Place(id);
        txtNum.Anchor = GoodsInfoHelper.IsGold(id) ? GoldTextAnchor : NumTextAnchor;
        if (show) Owner.ActiveSelf = true;
    }

    protected void Place(long id) => (icon.Box.AnchoredPosition, icon.Box.Scale) = GoodsInfoHelper.IsGiftGoods(id) ? (GiftPos, GiftScale) : (PropPos, PropScale);
}

/// <summary>A reward of a window, which flies to where it is kept.</summary>
public class NormalRewardItem : PlacedRewardItem
{
    const float AniTime = 0.8f, Wait = 2.2f, MultiplierShift = 20;

    Vector2? numPlace;

    public long id { get; private set; }
    public int count { get; private set; }
    public bool isGold => GoodsInfoHelper.IsGold(id);
    public GetPropUIFromType getPropUIFromType;

    /// <summary>Seen when it is hidden.</summary>
    public SceneObject? m_closeEffectNode;

    /// <summary>All but that.</summary>
    public SceneObject? m_objProp;

    public override void ShowReward(long id, int count, int duration, bool show)
    {
        base.ShowReward(id, count, duration, show);
        (this.id, this.count) = (id, count);
        m_objProp?.ActiveSelf = true;
        m_closeEffectNode?.ActiveSelf = false;
        var place = numPlace ??= txtNum.Box.AnchoredPosition;
        txtNum.Box.AnchoredPosition = place + new Vector2(txtNum.Content.StartsWith('x') ? MultiplierShift : 0, 0);
    }

    /// <param name="arrived">for gold, which the caller lets fly: where it was, where it goes, and how much</param>
    /// <returns>null when it has nowhere to go</returns>
    public Sequence? PlayAnimation(float delay, Action<Vector3, Vector3, int>? arrived)
    {
        SoundManager.Instance.PlayTempSound(SoundDefine.lobbyGetReward1);
        var target = GetFlyTarget();
        if (target == default)
        {
            HideItem();
            return null;
        }
        var show = new Sequence().TieTo(Owner);
        if (isGold)
            return show.AppendCallback(() =>
            {
                HideItem();
                arrived?.Invoke(Box.WorldPosition, target, count);
            }).AppendInterval(Wait);
        return show.AppendInterval(delay).Append(Box.MoveWorld(target, AniTime).Ease(Ease.InBack)).AppendCallback(() =>
        {
            HideItem();
            if (id <= 0 || id == (long)PropId.LIFE) return;
            SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
            HomeUI.Instance?.homeLevel.PlayBtnAnim();
        });
    }

    Vector3 GetFlyTarget() => getPropUIFromType is GetPropUIFromType.None or GetPropUIFromType.HotAir or GetPropUIFromType.CashRank or GetPropUIFromType.AdoptPets
        ? HomeMgr.Instance.GetHomePropPos(id) : default;

    public virtual void HideItem()
    {
        if (m_closeEffectNode == null || m_objProp == null) Owner.ActiveSelf = false;
        else (m_objProp.ActiveSelf, m_closeEffectNode.ActiveSelf) = (false, true);
    }
}

/// <summary>Numbers of gold, of other goods, and of what never ends are texts of their own.</summary>
public class IndependentItem : PlacedRewardItem
{
    public UIText txtGoldNum = null!, txtInfiniteDesc = null!;

    /// <summary>It is filled by <see cref="ShowProp"/>.</summary>
    public override void ShowReward(long id, int count, int duration, bool show) { }

    public void ShowProp(long id, int count, int duration)
    {
        (txtNum.Anchor, txtGoldNum.Anchor, txtInfiniteDesc.Anchor) = (NumTextAnchor, GoldTextAnchor, InfiniteTextAnchor);
        var (text, isGold) = (GoodsInfoHelper.GetCountText(id, count, duration), GoodsInfoHelper.IsGold(id));
        (txtNum.Content, txtGoldNum.Content, txtInfiniteDesc.Content) = (isGold ? "" : text, isGold ? text : "", "");
        (icon.Box.AnchoredPosition, icon.Box.Scale) = (PropPos, PropScale);
    }
}

public sealed class DailyBoxRewardItem : IndependentItem
{
    public override void ShowReward(long id, int count, int duration, bool show) => Place(id);
}

public partial class IntegratedItem
{
    Action? _btnAction;

    /// <summary>It wants a large picture.</summary>
    public bool IconLarge;

    /// <summary>Shows that it can be pressed.</summary>
    public Image? imgBtn;

    public UIButtonInterval? btnInterval;

    protected override void Activated()
    {
        base.Activated();
        if (btnInterval == null) return;
        btnInterval.AddButtonClickEvent(OnBtnClick);
        TakeBack(() => btnInterval.RemoveButtonClickEvent(OnBtnClick));
    }

    void OnBtnClick() => _btnAction?.Invoke();

    /// <summary>Presses mean nothing.</summary>
    public void InitBtn() => SetBtnClick(null);

    public void SetBtnClick(Action? action)
    {
        _btnAction = action;
        btnInterval?.Enabled = action != null;
        imgBtn?.Owner.ActiveSelf = action != null;
    }

    public void SetNumColor(string color, string outline)
    {
        txtNum.SetFontColor(color);
        if (HtmlColor.TryParse(outline, out var parsed)) txtNum.OutlineColor = parsed;
    }
}

/// <summary>A good that lies in a box: between its back and its front.</summary>
public sealed class CollectRewardItem : IntegratedItem
{
    public Vector2 boxOffset = new(0, -17);
    public SceneObject? bg, front;

    public override void ShowReward(long id, int count, int duration)
    {
        base.ShowReward(id, count, duration);
        txtNum.Owner.ActiveSelf = true;
        bg?.ActiveSelf = true;
        front?.ActiveSelf = true;
        bg?.Box.AnchoredPosition = boxOffset;
        front?.Box.AnchoredPosition = boxOffset;
    }
}
