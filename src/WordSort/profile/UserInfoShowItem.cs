using Engine;

namespace WordSort;

/// <summary>A player's card in lists: portrait, badge and name, and room for more behind the name.</summary>
public sealed partial class UserInfoShowItem : Component
{
    UserInfoShowData shown = new();

    public UserHead m_head = null!;
    public CommonNickText m_nickText = null!;

    /// <summary>The badge that stands beside the portrait.</summary>
    public CommonBadge m_badge = null!;
    public SceneObject m_badgeNode = null!;

    public Button m_headBtn = null!, m_nickBtn = null!, m_restsBtn = null!, m_badgeBtn = null!;

    public Box HeadRect => m_head.Box;

    protected override void Created()
    {
        base.Created();
        this.Listen(m_headBtn, () => shown.headBtnAction?.Invoke());
        this.Listen(m_nickBtn, () => shown.nickBtnAction?.Invoke());
        this.Listen(m_restsBtn, () => shown.restsBtnAction?.Invoke());
        this.Listen(m_badgeBtn, () => shown.badgeBtnAction?.Invoke());
    }

    public void OnShowInfo(UserInfoShowData data)
    {
        shown = data;
        m_head.ShowHead(true);
        m_head.RefreshHead(data.avatarId, data.avatarType);
        m_head.RefreshHeadBg(data.headFrameId);
        ShowBadge(BadgeCfgLoader.Instance.GetCfg(data.badgeId));
        m_nickText.ShowNick(data.nickStr, data.nickId, data.nickMaxLen, data.nickShowText);
        Answer(m_headBtn, data.headBtnAction);
        Answer(m_nickBtn, data.nickBtnAction);
        Answer(m_restsBtn, data.restsBtnAction);
        Answer(m_badgeBtn, data.badgeBtnAction);
    }

    /// <summary>Where nothing happens, presses go to what lies behind: the row.</summary>
    static void Answer(Button button, Action? action) => button.Enabled = button.Get<TouchArea>()!.Enabled = action != null;

    void ShowBadge(BadgeCfg? badge)
    {
        var beside = badge != null && !shown.badgeIsShowInHead;
        m_badgeNode.ActiveSelf = beside;
        m_badge.ShowBadge(beside ? badge : null);
        m_head.RefreshBadge(beside ? null : badge);
    }

    /// <summary>Whether it is the card of the one who plays here.</summary>
    public void SetDefaultColor(bool isSelf) => m_nickText.SetDefaultColor(isSelf);
}
