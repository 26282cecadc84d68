/*
 * Gives each window a name that code can pass around in place of a string or a type; the list
 * holds no behaviour of its own. No member sets a value, so the compiler counts up from 0 in the
 * order written, and the order is therefore part of the meaning. Putting a name in the middle,
 * moving one or taking one out renumbers those behind it, and a number kept from before would then
 * stand for another window.
 */
namespace WordSort;

/// <summary>Every window that the game knows by name. Numbers are positions: new ones are added at the end.</summary>
public enum eUIName
{
    /// <summary>
    /// GMUI is 0, so it is also what a field or array element of this type holds before anything is
    /// assigned: 0 can't be read as "no window", and a nullable is needed to say that. This row
    /// runs from 0 to 9, so the next one starts with StackingGameSelectLevelUI = 10.
    /// </summary>
    GMUI, GMFloat, TestPopUI, TestFixUI, MatchAIUI, TestMainUI, TempSelectLevelUI, ActivityWindUpTest, DebugUI, StackingGameTestUI,
    StackingGameSelectLevelUI, PinballRecorderUI, LoginUI, MatchUI, GameWinUI, MainUI, TransitionsUI, LevelPlayUI, PropBuyUI, LevelPlayHelpUI,
    LevelContinueUI, LevelFailUI, LevelQuitUI, LevelQuitInfiniteUI, LevelOutOfMovesUI, LevelUnlockUI, DoubleSkillHelpUI, LoadingUI, GetUnlockUI,
    WebUI, PopWebUI, GuideUI, ChooseGuideUI, DialogUI, BuildDialogUI, PolicyUI, BindFailUI, BindSuccessUI, BindDisconnectedUI, EarnStarsUI,
    EarnSomethingUI, VoucherHelpUI, CollectUI, CollectEnableUI, TrophyEnableUI, TrophyUI, HotAirEnableUI, HotAirEndUI, HotAirUI, HotAirHelpUI,
    HotAirRewardUI, SavingPotUI, GuildRankEnableUI, GuildRankUI, CorsairEnableUI, CorsairUI, SevenSignedUI, SignInUI, DressMainUI, RankUI, HomeUI,
    GuildUI, SettingUI, ChangeNameUI, AccountLoginUI, ChangeRoleUI, ChangeLanguageUI, NoticeUI, AgainSureUI, TopAgainSureUI, DeleteAccountUI,
    MoreLifeUI, FreeLifeUI, GuildJoinUI, GetLifeUI, GetPropUI, GetSeasonGift, GetSeasonGoldBoxUI, GetSavingPotRewardUI, GetBoxUI, GetCollectBoxUI,
    ClientUpdateGiftUI, BlindBoxUI, BlindBoxDetailsUI, BlindBoxShow, SeasonUI, SeasonHelpUI, SeasonBuyUI, SeasonEndUI, SeasonStartUI, ChooseLogoUI,
    GuildInfoUI, GuildEditUI, MallUI, BuyResultUI, NetLoadingUI, DailyBoxUI, PhoneUI, PhoneChat, ProfileUI, UserInfoUI, BadgeEquipUI, StatisticalUI,
    /// <summary>
    /// OperationShopUI and OperationShopUI_V1027 are two members with neighbouring numbers, not
    /// aliases of one value; a switch or lookup that handles one doesn't handle the other.
    /// </summary>
    GuestPayTipUI, RoundMatchEnterUI, OperationShopUI, OperationShopUI_V1027, OfficeBuildUI, OperationShopMyJobUI, EmailUI, OperationUpLevelUI,
    OperationAnimUpLevelUI, OperationRevenueUI, OperationLevelUI, OperationUnlockUI, OperationGetRevenueUI, OperationRevenueInfoUI, RoundMatchUI,
    RoundMatchHelpUI, RefitMainUI, BuyCarSucceedUI, OneJumpAnimUI, CarRevealUI, PlotDialogueUI, PhotoAlbumUI, PhotoAlbumViewUI, DressTransitionsUI,
    HotUpdateTipUI, HotUpdateFailUI, GoToRightChapterTipUI, DressMediaPlayerUI, PuzzleStartUI, PuzzleMainUI, PuzzleFailUI, PuzzleFinishTaskUI,
    PuzzleWinUI, PuzzleOpeningCartoonUI, DiskFullTipUI, ActivateUI, DeleteAccountFailUI, DeleteAccountSuccessUI, SelectPropUI, SelectColorUI,
    ReviewPropUI, StackingGameUI, StackingGameWinUI, StackingGameFailUI, StackingGamePauseUI, StackingGameGuideUI, StackingGameStartUI, BuyCarPreView,
    SearchFriendUI, IntereactLogUI, VisitUI, SoldCarConfirmPopUI, SoldCarSpeedUpPopUI, RemoveConfirmPopUI, JumpRefitPopUI, GarageUI, SoldCarPopUI,
    CarShowUI, IdleCarPopUI, PhoneGuideUI, AceCarRewardUI, SuperBallUI, SuperBallEndUI, SuperBallHelpUI, RentalTaskPopUI, LavaEnableUI, LavaMatchUI,
    LavaUI, LavaHelpUI, LavaRewardUI, StaffUI, StaffInfoUI, StaffDispatchUI, StaffHelpUI, RecruitmentHelpUI, RecruitmentUI, StaffGachaUI,
    StaffStarNewUI, FirstPayGiftUI, PiggyBankUI, PiggyBankHelpUI, GetPiggyBankRewardUI, GetSpecialAwardUI, SpecialAwardDisplayUI, RankHelpUI,
    RankWinSteakHelpUI, AdoptPetsUI, AdoptPetsEnableUI, AdoptPetsHelpUI, AdoptPetsInviteUI, AdoptPetsFinalRewardUI, GuildGiftUI, LuckyGiftUI,
    CollectionBookEnableUI, CollectionBookMainUI, CollectionBookHelpUI, CollectionBookCardsUI, CollectionBookPointUI, ExchangeCardUI, CardOperationUI,
    CardReceivedUI, CardSendUI, CardSendConfirmUI, CardPackOpenPanel, ThemeCompletePopup, EarnBadgesPopup, CardPackDetailsPanel, ValueGiftUI,
    IncentiveAdUI, AppRatingUI, AppCommentUI, GarageTabHelpUI, PhotoTabHelpUI, DesignerHelpUI, DesignerEnableUI, DesignerEnterUI, DesignerUI,
    WordMatchUI, WordTargetUI, WordGameOverUI, WordFailUI, WordMistakeUI, BuyPropUI, WinStreakmultiplierUI, WordAdGiftBagUI, CSettingUI, FailUI,
    JigsawMagnifyUI, WordLivesUI, GetDesignerRewardUI, CalendarUI, DailyInputUI, DailyChallengeAlbumUI, DailyChallengeHelpUI, InterstitialUI,
    /// <summary>
    /// A new name goes behind TestStoreUI, which leaves the numbers before it as they are. Renaming
    /// a member keeps its number too, but changes what ToString gives and what Enum.Parse accepts.
    /// </summary>
    AdsTowerUI, RemoveAdsGiftUI, NewUserGiftUI, TestStoreUI,
}
