using Engine;

namespace WordSort;

/// <summary>A frame among the rewards, around the player's own portrait. It is his when he has taken it.</summary>
public sealed class HeadFrameRewardItem : NormalRewardItem, IPointerClick
{
    long m_headFrameId;
    Action? m_clickCallback;

    public UserHead m_userHead = null!;

    public void ShowHeadFrame(long id)
    {
        m_headFrameId = id;
        m_userHead.Owner.ActiveSelf = true;
        m_userHead.RefreshSelfHead();
        m_userHead.RefreshHeadBg(id);
    }

    public void RegisterClickEvent(Action? clicked) => m_clickCallback = clicked;
    public void OnClick(PointerEvent pointer) => m_clickCallback?.Invoke();

    /// <summary>Where it was, its spark is seen.</summary>
    public override void HideItem()
    {
        m_userHead.Owner.ActiveSelf = false;
        base.HideItem();
    }

    public void Finish()
    {
        HideItem();
        UserMgr.Instance.UnlockHeadFrame(m_headFrameId, 0);
    }
}
