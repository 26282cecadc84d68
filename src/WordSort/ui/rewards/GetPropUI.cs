using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Shows the player what there was to win, each thing on its golden plate.</summary>
public sealed partial class GetPropUI : PopupUIBase
{
    const string Plate = "Prefabs/GetReward/UI/RewardPlate";
    const float FadeTime = 0.33f, BelowItems = -515, BelowGift = -860;

    static readonly PerWorldReference<GetPropUI> flying = new();

    GetPropData data = new();
    Action? action, landed;
    Action<IReadOnlyList<GetPropRewardItem>>? release;
    int tempId;

    /// <summary>Presses count from then on.</summary>
    double closableAt;

    public Button btnClose = null!;
    public TextLocalize mainTitle = null!;
    public UIText subTitle = null!;

    /// <summary>Where the plates stand.</summary>
    public SceneObject items = null!;
    public Box sun = null!;
    public OpenGift gift = null!;

    /// <summary>Says how to go on, below all that is shown.</summary>
    public Box tapText = null!;

    public static void Open(GetPropData reward) => UIManager.Instance.ShowUIForms(UIDataDefine.GetPropUI, SValue.FromObject(reward));

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.IsQueued = true;
    }

    protected override void InitComponents()
    {
        base.InitComponents();
        m_close = btnClose;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(EventManager.Instance.onCoinEffectInterrupt, Land);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload)
        {
            // So that its plates are ready too; the first reward clears it away.
            ResourcesManager.Instance.LoadAndInstUI(Plate, items);
            return;
        }
        data = (GetPropData)arg.ToObject()!;
        closableAt = World.Current.Clock.RealTime + data.delayCloseTime;
        OnDataChanged();
        release = data.release;
        gift.Show(data.isGift ? data.propData : []);
        tapText.AnchoredPosition = new(0, data.isGift ? BelowGift : BelowItems);
        (action, tempId) = (data.action, data.autoAddTemp ? TempPropHelp.Instance.AddTempProps(data.propData) : data.tempId);
        mainTitle.SetTextKey(data.mainTitleKey);
        subTitle.Content = data.subTitle;
        ClearItems();
        Fade(shown: true);
        if (data.propData.Count == 0)
        {
            CloseSelf();
            return;
        }
        var (places, scale) = Places(data.propData.Count + data.dressIds.Count);
        // Its rays come from behind the first plate, or from the middle of a row.
        sun.AnchoredPosition = items.Box.AnchoredPosition + new Vector2(0, places[0].Y);
        foreach (var (index, prop) in data.propData.Take(places.Count).Index()) ShowReward(prop, places[index], scale, index / 12f);
        SoundManager.Instance.PlayTempSound(SoundDefine.reward_show);
        SoundManager.Instance.PlayTempSound(SoundDefine.levelPropAppear);
        if (data.autoClose) this.After(data.delayCloseTime, CloseSelf);
    }

    partial void OnDataChanged();

    void ShowReward(PropParam prop, Vector2 place, float scale, float delay)
    {
        var plate = ResourcesManager.Instance.LoadAndInstUI(Plate, items)!;
        (plate.Box.AnchoredPosition, plate.Box.Scale) = (place, Vector3.Zero);
        plate.Get<GetPropRewardItem>()!.ShowReward(prop);
        new Sequence().TieTo(plate).AppendInterval(0.1f + delay)
            .Append(plate.Box.ScaleTo(0.5f * scale, 0.05f)).Append(plate.Box.ScaleTo(1.2f * scale, 0.08f)).Append(plate.Box.ScaleTo(scale, 0.1f));
    }

    /// <summary>One row for three, two for six with the fuller one below, rows of five for more.</summary>
    static (List<Vector2> Places, float Scale) Places(int count)
    {
        const int most = 14;
        if (count <= 3) return ([.. Line(count, 0, 334)], 1);
        if (count <= 6) return ([.. Line(count - 3, 200, 334), .. Line(3, -200, 334)], 1);
        var rows = Enumerable.Range(0, Math.Min(count, most)).Chunk(5).ToArray();
        return ([.. rows.SelectMany((row, index) => Line(row.Length, ((rows.Length - 1) / 2f - index) * 270, 204))], 0.66f);

        static IEnumerable<Vector2> Line(int count, float y, float step) => Enumerable.Range(0, count).Select(index => new Vector2((index - (count - 1) / 2f) * step, y));
    }

    // --- Leaving

    public override void OnCloseBtnDown()
    {
        if (World.Current.Clock.RealTime >= closableAt) base.OnCloseBtnDown();
    }

    protected override void FinalOptBeforeTween()
    {
        base.FinalOptBeforeTween();
        SoundManager.Instance.PlayTempSound(SoundDefine.lobby_rewards_cheer);
    }

    /// <summary>Rewards are on their way to the home page: nothing else should come up over it.</summary>
    public static bool IsFlying => flying.Value != null;

    /// <summary>Each reward flies to its place when the player can see that. The window is closed already, and in nobody's way.</summary>
    protected override void PlayCloseTween(Action? onDone)
    {
        var rewards = items.GetInChildren<GetPropRewardItem>();
        if (!IsCovered && rewards.Count > 0) release?.Invoke(rewards);
        if (IsCovered || rewards.Count == 0 || release != null || !IsHomeSeen())
        {
            base.PlayCloseTween(onDone);
            return;
        }
        (landed, flying.Value) = (onDone, this);
        // It may still be growing in.
        World.Current.Tweens.Kill(Owner, complete: true);
        Fade(shown: false);
        var left = rewards.Count;
        World.Current.Tweens.Call(data.isCancelCloseAni ? 0 : FadeTime, () =>
        {
            foreach (var (index, reward) in rewards.Index()) reward.PlayAnimation(index / 6f, tempId, () =>
            {
                if (--left == 0) Land();
            });
        }).TieTo(rewards[0].Owner);
    }

    /// <summary>All has arrived, or something more important comes: then the counters stand where they would.</summary>
    void Land()
    {
        if (flying.Value != this) return;
        Owner.ActiveSelf = false;
        if (data.syncEndValue) HomeMgr.Instance.ResetReduceInfo();
        landed?.Invoke();
    }

    /// <summary>A page with places for them, with nothing over it but popups, and no other one to follow at once.</summary>
    static bool IsHomeSeen() => HomeMgr.Instance.GetHomePropPos((long)PropId.GOLD) != default && !UIManager.Instance.HasWaiting
        && UIManager.Instance.GetShowedUI().All(static open => open.CurrentUIType.UIForms_Type == UIFormType.PopUp);

    /// <summary>Everything but the rewards, which then stand before the page alone.</summary>
    void Fade(bool shown)
    {
        (btnClose.Owner.ActiveSelf, m_canvas.BlocksTouches) = (shown, shown);
        foreach (var part in m_panel!.Children.Where(part => part != items))
        {
            var group = part.GetOrAdd<Group>();
            World.Current.Tweens.Kill(group);
            if (shown) group.Alpha = 1;
            else group.FadeTo(0, FadeTime);
        }
    }

    void ClearItems()
    {
        flying.Value = null;
        foreach (var old in items.Children.ToArray()) old.DestroyNow();
    }

    protected override void ClearInfo()
    {
        base.ClearInfo();
        // Another popup lies over it: the player will see it again. Or nobody has seen it yet.
        if (IsCovered || m_isPreload) return;
        ClearItems();
        TempPropHelp.Instance.RemoveTempProps(tempId);
        var next = action;
        action = null;
        next?.Invoke();
        PopUpMgr.Instance.StartPopUpRound(PopUpType.AppRating, all: true);
    }

    /// <summary>Also when nobody has closed it: what the player owns is counted again.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        TempPropHelp.Instance.RemoveTempProps(tempId);
    }
}
