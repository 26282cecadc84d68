/*
 * Gives UIManager, for each window, the name under which it keeps it and the path from which it
 * loads it. The fields are filled once, through In, which gets the name of the field it is called
 * for from the compiler. The spelling of a field is therefore data: renaming one changes its key
 * and its path, unless both are passed explicitly.
 */
using System.Runtime.CompilerServices;

namespace WordSort;

/// <summary>
/// The table of all windows: the folder of each one's template, which bears the window's name unless told otherwise. A new one is
/// named in <see cref="eUIName"/>, too.
/// </summary>
public static partial class UIDataDefine
{
    /// <summary>
    /// GMUI = In("Test") becomes eUIName.GMUI with the path "Prefabs/Test/GMUI". MallUI keeps its
    /// own name but loads "Prefabs/UI/Mall/WordMallUI". WordTragetUI passes both template and name,
    /// so its own spelling reaches neither.
    /// </summary>
    public static readonly UIData
        GMUI = In("Test"),
        GMFloat = In("Test"),
        TestPopUI = In("Test"),
        ActivityWindUpTest = In("Test"),
        DebugUI = In("Test"),
        LoginUI = In("Login"),
        MainUI = In("Lobby/UI"),
        TransitionsUI = In("Level/UI"),
        LoadingUI = In("Level/UI"),
        WebUI = In("Web/UI"),
        PopWebUI = In("Web/UI"),
        GuideUI = In("Guide/UI"),
        PolicyUI = In("Login"),
        BindFailUI = In("Login"),
        BindSuccessUI = In("Login"),
        BindDisconnectedUI = In("Login"),
        RankUI = In("Ranking/UI"),
        HomeUI = In("Lobby/UI"),
        ChangeNameUI = In("Setting/UI"),
        AccountLoginUI = In("Setting/UI"),
        ChangeLanguageUI = In("Setting/UI"),
        NoticeUI = In("Setting/UI"),
        AgainSureUI = In("Setting/UI"),
        TopAgainSureUI = In("Setting/UI"),
        DeleteAccountUI = In("Setting/UI"),
        MoreLifeUI = In("Life/UI"),
        GetPropUI = In("GetReward/UI"),
        MallUI = In("UI/Mall", template: "WordMallUI"),
        BuyResultUI = In("Mall/UI"),
        TestStoreUI = In("Mall/UI"),
        NetLoadingUI = In("Common"),
        ProfileUI = In("UserInfo/UI"),
        UserInfoUI = In("UserInfo/UI"),
        BadgeEquipUI = In("UserInfo/UI"),
        GuestPayTipUI = In("Mall/UI"),
        ActivateUI = In("Login"),
        DeleteAccountFailUI = In("Login"),
        DeleteAccountSuccessUI = In("Login"),
        PiggyBankUI = In("Activity/UI/PiggyBank"),
        PiggyBankHelpUI = In("Activity/UI/PiggyBank"),
        GetPiggyBankRewardUI = In("GetReward/UI"),
        RankWinSteakHelpUI = In("Ranking/UI"),
        DesignerHelpUI = In("Activity/Designer"),
        DesignerEnableUI = In("Activity/Designer"),
        DesignerEnterUI = In("Activity/Designer"),
        DesignerUI = In("Activity/Designer"),
        WordMatchUI = In("Game/UI/Words"),
        WordTragetUI = In("Game/UI/Words", template: "WordTargetUI", name: eUIName.WordTargetUI),
        WordGameOverUI = In("Game/UI/Words"),
        WordFailUI = In("Game/UI/Words"),
        WordMistakeUI = In("Game/UI/Words"),
        BuyPropUI = In("Game/UI/Words"),
        WinStreakmultiplierUI = In("Lobby/UI/WinStreakmultiplier"),
        CSettingUI = In("UI/Setting"),
        GetDesignerRewardUI = In("GetReward/UI"),
        DailyInputUI = In("UI/Lobby/DailyChallenge"),
        DailyChallengeAlbumUI = In("UI/Lobby/DailyChallenge"),
        DailyChallengeHelpUI = In("UI/Lobby/DailyChallenge"),
        InterstitialUI = In("Billing"),
        AdsTowerUI = In("Billing"),
        RemoveAdsGiftUI = In("Gift"),
        NewUserGiftUI = In("Gift");

    /// <summary>
    /// Leave the last parameter out in calls, as the compiler fills it in. Without a given name,
    /// Enum.Parse needs a member of eUIName spelled exactly like the field, and throws if there is
    /// none. As this runs in a static initializer, one such entry makes the whole class unusable,
    /// not just that window. The path is not checked here; it is first used when the window is
    /// loaded.
    /// </summary>
    static UIData In(string folder, string? template = null, eUIName? name = null, [CallerMemberName] string field = "") =>
        new(name ?? Enum.Parse<eUIName>(field), $"Prefabs/{folder}/{template ?? field}");
}
