using Engine;

namespace WordSort;

public enum eFrameAwardType { None, HeadFrame, NameFrame, HeadBadge }

/// <summary>Something to wear that was won.</summary>
/// <param name="_expireTime">in milliseconds; 0 = for good</param>
public readonly record struct UserFrameAward(eFrameAwardType _type, int _id, long _expireTime = 0);

/// <summary>An award from close up: it pops in, can be locked and can be pressed.</summary>
public abstract class FrameAward : Component
{
    const float PopSeconds = 0.5f;

    const float UnlockSeconds = 0.3f;

    Action? _btnAction;
    Tween? unlocking;

    public Button button = null!;
    public SceneObject sign = null!;

    protected override void Created()
    {
        base.Created();
        this.Listen(button, () => _btnAction?.Invoke());
        OnSetBtn(null);
    }

    public void PlayAnim()
    {
        // The one before may still be popping in.
        World.Current.Tweens.Kill(Box, complete: true);
        var size = Box.Scale;
        Box.Scale = default;
        Box.ScaleTo(size, PopSeconds).Ease(Ease.OutBack);
    }

    /// <param name="action">null = it can't be pressed</param>
    public void OnSetBtn(Action? action)
    {
        _btnAction = action;
        button.Owner.ActiveSelf = action != null;
    }

    /// <param name="animated">the lock is seen to go</param>
    public void ShowLock(bool locked, bool animated = false)
    {
        unlocking?.Kill();
        sign.Box.Scale = new(1);
        sign.ActiveSelf = locked || animated;
        if (!locked && animated) unlocking = sign.Box.ScaleTo(0, UnlockSeconds).Ease(Ease.InBack).OnComplete(() => sign.ActiveSelf = false);
    }
}

/// <summary>A frame around the player's own portrait.</summary>
public sealed class HeadFrameAward : FrameAward
{
    public void ShowHeadFrame(long id)
    {
        var head = Owner.Find<UserHead>("UserHead")!;
        head.RefreshSelfHead();
        head.RefreshHeadBg(id);
    }
}

/// <summary>A look of the player's own name.</summary>
public sealed class NameFrameAward : FrameAward
{
    public void SetNameFrame(string nickname, long id) => Owner.Find<CommonNickText>("CommonNickText")!.ShowNick(nickname, id);
}

/// <summary>An award, and the player's card as it looks with it.</summary>
public sealed class SpecialAwardShow : Component
{
    public HeadFrameAward head = null!;
    public NameFrameAward nick = null!;
    public SceneObject badge = null!;
    public UserInfoShowItem card = null!;
    public UIText levelTxt = null!;

    public void Show(eFrameAwardType type, long id)
    {
        var (player, name) = (UserMgr.Instance, UserMgr.Instance.GetNickname());
        (head.Owner.ActiveSelf, nick.Owner.ActiveSelf, badge.ActiveSelf) = (type == eFrameAwardType.HeadFrame, type == eFrameAwardType.NameFrame, type == eFrameAwardType.HeadBadge);
        player.GetLocalHead(out var portrait, out var portraitType);
        player.GetLocalHeadFrame(out var frame, out _);
        player.GetLocalNameFacade(out var facade, out _);
        player.GetLocalBadge(out var worn, out _);
        switch (type)
        {
            case eFrameAwardType.HeadFrame:
                head.ShowHeadFrame(frame = id);
                head.PlayAnim();
                break;
            case eFrameAwardType.NameFrame:
                nick.SetNameFrame(name, facade = id);
                nick.PlayAnim();
                break;
            case eFrameAwardType.HeadBadge:
                worn = id;
                foreach (var old in badge.Children.ToArray()) old.DestroyNow();
                if (BadgeCfgLoader.Instance.GetCfg(id) is { } known) player.LoadBadgeModel(known)?.Instantiate(badge);
                break;
        }
        levelTxt.Content = $"{UserAssetHub.LevelAsset.Level}";
        card.OnShowInfo(new() { avatarId = portrait, avatarType = portraitType, headFrameId = frame, nickStr = name, nickId = facade, badgeId = worn });
    }
}
