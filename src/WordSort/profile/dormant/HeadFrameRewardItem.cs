using Engine;

namespace WordSort;

/// <summary>A frame among the rewards, around the player's own portrait. It is his when he has taken it.</summary>
public sealed class HeadFrameRewardItem : Component, IPointerClick
{
    long m_headFrameId;
    Action? m_clickCallback;

    public UserHead m_userHead = null!;

    public void ShowHeadFrame(long id)
    {
        m_headFrameId = id;
        m_userHead.RefreshSelfHead();
        m_userHead.RefreshHeadBg(id);
    }

    public void RegisterClickEvent(Action? clicked) => m_clickCallback = clicked;
    public void OnClick(PointerEvent pointer) => m_clickCallback?.Invoke();

    public void Finish()
    {
        Owner.ActiveSelf = false;
        UserMgr.Instance.UnlockHeadFrame(m_headFrameId, 0);
    }
}
