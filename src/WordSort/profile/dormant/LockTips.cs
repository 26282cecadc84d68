namespace WordSort;

/// <summary>Where a frame or a look of the name comes from that the player can't have yet.</summary>
public static class LockTips
{
    public static string TextOf(HeadFrameCfg frame) => frame.type switch
    {
        eHeadFrameType.Pass => Text("headBg_pass", frame.lockTipsKey),
        eHeadFrameType.Activity => Text("headBg_activity", frame.lockTipsKey),
        _ => Unknown,
    };

    public static string TextOf(NameFacadeCfg look) => look.type switch
    {
        eNameFacadeType.Pass => Text("nick_pass", look.lockTipsKey),
        eNameFacadeType.Activity => Text("nick_activity", look.lockTipsKey),
        _ => Unknown,
    };

    static string Unknown => LangMgr.Instance.GetUIText("userinfo_tips_lockdes");

    static string Text(string kind, string? from) => from == null ? Unknown : LangMgr.Instance.GetUIText("userInfoUI_lockTips_" + kind, LangMgr.Instance.GetUIText(from));
}
