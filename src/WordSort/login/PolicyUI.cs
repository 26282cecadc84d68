/*
 * Shows the terms in a popup and acts on the answer. Display chooses the text by its argument, and
 * the two link buttons open web pages. Accepting stores the flags before anything else, then
 * closes the popup and raises PolicyOK, so listeners find the flags already set. Closing it asks
 * whether to quit instead.
 */
using Engine;

namespace WordSort;

/// <summary>Asks the player to accept the terms. Who doesn't leaves the game.</summary>
public sealed class PolicyUI : PopupUIBase
{
    const int First = 1, Updated = 2;

    string _policyTextKey = "policy_text1";

    public Button acceptBtn = null!, terms = null!, policy = null!;
    public UIText text = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(acceptBtn, OnAccept);
        this.Listen(terms, () => UIManager.Instance.OpenPage(GameDefine.GetServiceTermsUrl()));
        this.Listen(policy, () => UIManager.Instance.OpenPage(GameDefine.GetPrivacyPolicyUrl()));
    }

    /// <param name="arg">1 = for the first time, 2 = they have changed</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        // 1 gives "policy_text1" and 2 gives "policy_text4"; another number keeps the key of the
        // display before.
        _policyTextKey = arg.GetInt() switch { First => "policy_text1", Updated => "policy_text4", _ => _policyTextKey };
        var texts = LangMgr.Instance;
        text.Content = texts.GetUIText(_policyTextKey, texts.GetUIText("policy_text2"), texts.GetUIText("policy_text3"));
    }

    void OnAccept()
    {
        LoginHelper.SetPolicy(true);
        LoginHelper.SetPolicyUpdate(false);
        LoginHelper.SetPolicyAccepting(true);
        LoginMgr.Instance.NeedAcceptPrivacy = true;
        // Not awaited, so the popup closes and PolicyOK is raised without waiting for the lobby's
        // answer.
        if (LoginMgr.Instance.isLogined) LoginMgr.Instance.AcceptPrivacy().Forget("accepting the terms");
        DestroySelf();
        EventDefine.PolicyOK.Invoke();
    }

    public override void OnCloseBtnDown()
    {
        base.OnCloseBtnDown();
        World.Current.AskToQuit();
    }
}
