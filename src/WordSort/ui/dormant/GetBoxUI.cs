using System.Numerics;
using Engine;

namespace WordSort;

public sealed class GetRewardBoxData
{
    /// <summary>What the box holds. The player owns it already.</summary>
    public GetPropData getPropData = new();

    /// <summary>As a good; 0 = a plain box.</summary>
    public long boxId;
    public string titleKey = "";

    /// <summary>It opens by itself.</summary>
    public bool autoOpen;

    /// <summary>Where it comes from, in the world.</summary>
    public Vector3 boxUIPos;
}

/// <summary>A box that was won flies in. Whoever opens it sees its contents in <see cref="GetPropUI"/>.</summary>
public sealed class GetBoxUI : PopupUIBase
{
    const string UsualTitle = "activity_title_reward";
    const float FlightSeconds = 0.7f, RiseSeconds = 0.3f, LookSeconds = 0.7f, Lift = 100, LeastRise = 400, Highest = 595;

    GetRewardBoxData? boxData;
    Vector2 endPos;
    Vector3 endScale;
    bool isAni;

    /// <summary>What speaks of the box: seen when it has landed.</summary>
    Box[] words = [];

    public TextLocalize txtTitle = null!;
    public Image imgBox = null!;
    public GiftRewardItem gift = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        (endPos, endScale) = (gift.Box.AnchoredPosition, gift.Box.Scale);
        words = [txtTitle.Box, m_close!.Box, .. m_panel!.Children.Where(part => part.Name is "Heading" or "Text").Select(part => part.Box)];
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(gift.Get<Button>()!, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        boxData = arg.ToObject() as GetRewardBoxData;
        if (boxData == null)
        {
            Debug.LogError("获取宝箱数据为空!!!");
            CloseSelf();
            return;
        }
        txtTitle.SetTextKey(boxData.titleKey == "" ? UsualTitle : boxData.titleKey);
        if (boxData.boxId != 0) imgBox.Sprite = GoodsInfoHelper.GetGoodsIcon(boxData.boxId);
        (gift.Owner.ActiveSelf, isAni) = (false, true);
        foreach (var part in words) part.Scale = Vector3.Zero;
        // The page that the box comes from is still seen.
        UIMaskManager.Instance.SetMaskLucency();
        UIMaskManager.Instance.SetMaskColorTween(Color.Black.WithAlpha(0.6f), 1, Ease.Linear);
    }

    /// <summary>The window stands: now the box comes.</summary>
    protected override void OnDisPlayFinish()
    {
        base.OnDisPlayFinish();
        if (boxData is not { } data || !isAni) return;
        var box = gift.Box;
        gift.Owner.ActiveSelf = true;
        (box.WorldPosition, box.Scale) = (data.boxUIPos, Vector3.Zero);
        var top = Math.Min(Math.Max(endPos.Y + Lift, box.AnchoredPosition.Y + LeastRise), Highest);
        new Sequence().TieTo(gift.Owner)
            .Join(box.MoveAnchored(0, endPos.X, FlightSeconds)).Join(box.ScaleTo(endScale, FlightSeconds))
            .Insert(0, box.MoveAnchored(1, top, RiseSeconds).Ease(Ease.OutCirc))
            .Insert(RiseSeconds, box.MoveAnchored(1, endPos.Y, FlightSeconds - RiseSeconds).Ease(Ease.InCirc))
            .OnComplete(() =>
            {
                isAni = false;
                foreach (var part in words) part.ScaleTo(1, 0.15f);
                gift.ShowGift();
                if (data.autoOpen) World.Current.Tweens.Call(LookSeconds, OnCloseBtnDown).TieTo(gift.Owner);
            });
    }

    public override void OnCloseBtnDown()
    {
        if (isAni || boxData is not { } data) return;
        boxData = null;
        gift.OpenGiftAction = () =>
        {
            CloseSelf();
            GetPropUI.Open(data.getPropData);
        };
        gift.OpenGift();
    }
}
