/*
 * Builds the shared descriptors by which windows are opened, looked up and destroyed, one static
 * field per window, each made once by In when the class is initialised. UIManager takes these
 * objects as keys to its calls, for example in DestroyUIForms. Not all of the second list is idle:
 * UIHelper.DestroyLevelWindows passes LevelPlayHelpUI, LevelPlayUI, LavaUI and AdoptPetsUI on, so
 * those fields can't be dropped without changing that method. TransitionsInfo only carries three
 * such descriptors for a change of windows; it opens and closes nothing itself, and two of them
 * are equal when all three descriptors are.
 */
namespace WordSort;

public static partial class UIDataDefine
{
    /// <summary>
    /// The path alone does not tell windows apart: GetLifeUI and GetBoxUI both pass "GetReward/UI".
    /// Where the template is called something other than the field, it is given by hand, as for
    /// IntereactLogUI, whose template is spelled "InteractLogUI"; correcting either spelling alone
    /// leaves the other as it is. An entry can also set its eUIName: DressUI sets both, to
    /// DressMainUI, while RoundMatchEnableUI sets only the name, to RoundMatchUI. The fields are
    /// readonly, so a window keeps the same descriptor for the whole run. FreeLifeUI is among those
    /// that DestroyLevelWindows takes away.
    /// </summary>
    public static readonly UIData
        VoucherHelpUI = In("Lobby/UI"),
        SettingUI = In("Setting/UI"),
        GetLifeUI = In("GetReward/UI"),
        GetBoxUI = In("GetReward/UI"),
        ClientUpdateGiftUI = In("GetReward/UI"),
        StatisticalUI = In("UserInfo/UI"),
        EmailUI = In("Email/UI"),
        SearchFriendUI = In("Social/UI"),
        IntereactLogUI = In("Social/UI", template: "InteractLogUI"),
        GarageUI = In("SoldCar"),
        GetSpecialAwardUI = In("GetReward/UI"),
        SpecialAwardDisplayUI = In("GetReward/UI"),
        RankHelpUI = In("Ranking/UI"),
        IncentiveAdUI = In("Billing"),
        AppRatingUI = In("Setting/UI"),
        AppCommentUI = In("Setting/UI"),
        GarageTabHelpUI = In("Garage"),
        WordAdGiftBagUI = In("Word/UI"),
        EarnStarsUI = In("Lobby/UI"),
        FreeLifeUI = In("Life/UI"),
        TempSelectLevelUI = In("Test");

    // Of features that this game does not have.
    public static readonly UIData
        RefitMainUI = In("Dress/UI"), BuyCarSucceedUI = In("Dress/UI"), OneJumpAnimUI = In("Dress/UI"), PlotDialogueUI = In("Dress/UI"),
        DressTransitionsUI = In("Dress/UI"), GoToRightChapterTipUI = In("Dress/UI"), DressMediaPlayerUI = In("Dress/UI"),
        SelectPropUI = In("Dress/UI"), SelectColorUI = In("Dress/UI"), ReviewPropUI = In("Dress/UI"), CollectUI = In("Activity/UI"),
        CollectEnableUI = In("Activity/UI"), SavingPotUI = In("Activity/UI"), GuildGiftUI = In("Activity/UI/ActivityGift"),
        LuckyGiftUI = In("Activity/UI/ActivityGift"), ValueGiftUI = In("Activity/UI/ActivityGift"), AdoptPetsUI = In("Activity/UI/AdoptPets"),
        AdoptPetsEnableUI = In("Activity/UI/AdoptPets"), AdoptPetsHelpUI = In("Activity/UI/AdoptPets"),
        AdoptPetsInviteUI = In("Activity/UI/AdoptPets"), AdoptPetsFinalRewardUI = In("Activity/UI/AdoptPets"),
        CorsairEnableUI = In("Activity/UI/Corsair"), CorsairUI = In("Activity/UI/Corsair"), GuildRankEnableUI = In("Activity/UI/GuildRank"),
        GuildRankUI = In("Activity/UI/GuildRank"), HotAirEnableUI = In("Activity/UI/HotAir"), HotAirEndUI = In("Activity/UI/HotAir"),
        HotAirUI = In("Activity/UI/HotAir"), HotAirHelpUI = In("Activity/UI/HotAir"), HotAirRewardUI = In("Activity/UI/HotAir"),
        LavaEnableUI = In("Activity/UI/Lava"), LavaMatchUI = In("Activity/UI/Lava"), LavaUI = In("Activity/UI/Lava"),
        LavaHelpUI = In("Activity/UI/Lava"), LavaRewardUI = In("Activity/UI/Lava"), SignInUI = In("Activity/UI/SevenDaysSignIn"),
        SevenSignedUI = In("Activity/UI/SevenSigned"), SuperBallUI = In("Activity/UI/SuperBall"), SuperBallEndUI = In("Activity/UI/SuperBall"),
        SuperBallHelpUI = In("Activity/UI/SuperBall"), TrophyEnableUI = In("Activity/UI/Trophy"), TrophyUI = In("Activity/UI/Trophy"),
        BlindBoxUI = In("BlindBox/UI"), BlindBoxDetailsUI = In("BlindBox/UI"), BlindBoxShow = In("BlindBox/UI"),
        BuyCarPreView = In("BuyCar", template: "CarUnlockPreview"), CarShowUI = In("CarShow"), IdleCarPopUI = In("CarShow"),
        AceCarRewardUI = In("CarShow"), RentalTaskPopUI = In("CarShow"), DailyBoxUI = In("DailyBox/UI"),
        DressUI = In("Dress/UI", template: "DressMainUI", name: eUIName.DressMainUI), FirstPayGiftUI = In("FirstPayGift/UI"), MatchUI = In("Game/UI"),
        GameWinUI = In("Game/UI"), PhotoTabHelpUI = In("Garage"), GetUnlockUI = In("GetReward/UI"), GetSeasonGift = In("GetReward/UI"),
        GetSeasonGoldBoxUI = In("GetReward/UI"), GetSavingPotRewardUI = In("GetReward/UI"), GetCollectBoxUI = In("GetReward/UI"),
        GuildUI = In("Guild/UI"), ChooseLogoUI = In("Guild/UI"), GuildInfoUI = In("Guild/UI"), GuildEditUI = In("Guild/UI"),
        LevelPlayUI = In("Level/UI"), PropBuyUI = In("Level/UI"), LevelPlayHelpUI = In("Level/UI"), LevelContinueUI = In("Level/UI"),
        LevelFailUI = In("Level/UI"), LevelQuitUI = In("Level/UI"), LevelQuitInfiniteUI = In("Level/UI"), LevelOutOfMovesUI = In("Level/UI"),
        LevelUnlockUI = In("Level/UI"), DoubleSkillHelpUI = In("Level/UI"), GuildJoinUI = In("Life/UI"), DiskFullTipUI = In("Lobby"),
        EarnSomethingUI = In("Lobby/UI"), HotUpdateTipUI = In("Lobby/UI"), HotUpdateFailUI = In("Lobby/UI"), JumpRefitPopUI = In("Lobby/UI"),
        OperationShopUI = In("OperationShop", template: "OperationShopUI_V1027", name: eUIName.OperationShopUI_V1027),
        OperationShopMyJobUI = In("OperationShop"), OperationUpLevelUI = In("OperationShop"), OperationAnimUpLevelUI = In("OperationShop"),
        OperationRevenueUI = In("OperationShop"), OperationLevelUI = In("OperationShop"), OperationGetRevenueUI = In("OperationShop"),
        OperationRevenueInfoUI = In("OperationShop"), PhoneUI = In("Phone/UI"), PhoneChat = In("Phone/UI"), CarRevealUI = In("PhotoAlbum"),
        PhotoAlbumUI = In("PhotoAlbum"), PhotoAlbumViewUI = In("PhotoAlbum"), PuzzleStartUI = In("Puzzle"), PuzzleMainUI = In("Puzzle"),
        PuzzleFailUI = In("Puzzle"), PuzzleFinishTaskUI = In("Puzzle"), PuzzleWinUI = In("Puzzle"), PuzzleOpeningCartoonUI = In("Puzzle"),
        RoundMatchUI = In("RoundMatch/UI"), RoundMatchEnableUI = In("RoundMatch/UI", name: eUIName.RoundMatchUI),
        RoundMatchHelpUI = In("RoundMatch/UI"), SeasonUI = In("Season/UI"), SeasonHelpUI = In("Season/UI"), SeasonBuyUI = In("Season/UI"),
        SeasonEndUI = In("Season/UI"), SeasonStartUI = In("Season/UI"), SoldCarConfirmPopUI = In("SoldCar", template: "SoldCarConfirmUI"),
        SoldCarSpeedUpPopUI = In("SoldCar", template: "SoldCarSpeedUpUI"), RemoveConfirmPopUI = In("SoldCar"), SoldCarPopUI = In("SoldCar"),
        TestFixUI = In("Test"), MatchAIUI = In("Test"), TestMainUI = In("Test"), StackingGameTestUI = In("Test"),
        StackingGameSelectLevelUI = In("Test"), PinballRecorderUI = In("Test"), WordLivesUI = In("UI/Lobby"),
        JigsawMagnifyUI = In("UI/Lobby/DailyChallenge"), CalendarUI = In("UI/Lobby/DailyChallenge");
}

/// <param name="curUI">is left</param>
/// <param name="targetUI">is entered</param>
/// <param name="closeUI">is closed on the way</param>
public sealed record TransitionsInfo(UIData curUI, UIData targetUI, UIData closeUI);
