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

    Action? _btnAction;

    protected override void Created()
    {
        base.Created();
        if (Get<Button>() is { } button) this.Listen(button, () => _btnAction?.Invoke());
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
        if (Get<Button>() is { } button) button.Enabled = action != null;
    }

    public void ShowLock(bool locked)
    {
        if (Owner.Find("Lock") is { } sign) sign.ActiveSelf = locked;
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
        card.OnShowInfo(new() { avatarId = portrait, avatarType = portraitType, headFrameId = frame, nickStr = name, nickId = facade, badgeId = worn });
    }
}
