namespace WordSort;

/// <summary>Whether adverts may be chosen to suit the player: asked where the law wants it, and kept on this device.</summary>
public static class AdConsent
{
    enum Answer { None, Yes, No }

    /// <summary>The European Economic Area, Britain and Switzerland.</summary>
    static readonly HashSet<string> regions =
    [
        "AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT", "LV", "LT", "LU", "MT", "NL", "PL", "PT", "RO", "SK",
        "SI", "ES", "SE", "IS", "LI", "NO", "GB", "CH",
    ];

    static Answer Kept => (Answer)PlayerPrefsUtils.GetInt(PPDefine.int_AdConsent);

    /// <summary>Servers for tests ask everywhere.</summary>
    public static bool IsRequired => GameDefine.VersionType is VersionType.TEST or VersionType.DEV || regions.Contains(LangUtility.RegionName);

    public static bool IsAnswered => !IsRequired || Kept != Answer.None;

    /// <summary>They come after a yes and after a no.</summary>
    public static bool CanRequestAds => IsAnswered && GameDefine.Build.Adverts.Allowed;

    /// <summary>Asks, or asks again.</summary>
    public static void Ask(Action? done = null) => AgainSureUI.Open(new()
    {
        title = LangMgr.Instance.GetUIText("consent_title"),
        heading = LangMgr.Instance.GetUIText("consent_question"),
        content = LangMgr.Instance.GetUIText("consent_text"),
        left = LangMgr.Instance.GetUIText("consent_yes"),
        right = LangMgr.Instance.GetUIText("consent_no"),
        picture = "parts-market/advert-question",
        hideClose = true,
        isEqual = true,
        action = agreed =>
        {
            PlayerPrefsUtils.SetInt(PPDefine.int_AdConsent, (int)(agreed ? Answer.Yes : Answer.No));
            PlayerPrefsUtils.Save();
            done?.Invoke();
        },
    });
}
