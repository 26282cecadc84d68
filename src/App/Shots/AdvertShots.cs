/*
 * Brings the game to named moments with adverts: the tower of gifts, a running film, the consent
 * question and the banner. Most entries go through one of the helpers, which reach the home page,
 * set up the state and run the clock for the seconds that choose the moment. What a player owns or
 * has taken must be in place before the window opens.
 */
using Engine;

namespace WordSort;

/// <summary>Adverts, the question about them, and the gifts that they bring.</summary>
static class AdvertShots
{
    const int Level = 24;

    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["gifts"] = game => ShowGifts(game, 0),
        ["gifts-film"] = game => ShowGifts(game, 1),
        ["gifts-bought-off"] = game => ShowGifts(game, 2, PropId.REMOVEADPERMANENT),
        ["gifts-empty"] = game => ShowGifts(game, 5),
        ["gifts-open"] = game => Unwrap(game, 0.3),
        ["gifts-reward"] = game => Unwrap(game, 1.5),
        ["gifts-next"] = game =>
        {
            // Needs the full 1.5 seconds, so that the reward's window is up before its close
            // button is tapped.
            Unwrap(game, 1.5);
            game.Tap("Canvas/Layers/Popup/GetPropUI/BtnClose");
            game.Run(0.6);
        },
        ["advert-wheel"] = game => Play(game, "Wheel", true, 2.2),
        ["advert-glaze"] = game => Play(game, "Glaze", true, 2.5),
        ["advert-kiln"] = game => Play(game, "Kiln", true, 3.4),
        ["advert-won"] = game => Play(game, "Wheel", true, 5.5),
        ["advert-level"] = game => Play(game, "Boat", false, 1.2),
        ["advert-level-end"] = game => Play(game, "Boat", false, 2.5),
        ["advert-first"] = game =>
        {
            LevelShots.Enter(game, Level, 1);
            // Opened directly, with no film behind it.
            UIManager.Instance.ShowUIForms(UIDataDefine.InterstitialUI);
            game.Run(1.3);
        },
        ["advert-question"] = game =>
        {
            HomeShots.Reach(game, Level);
            AdConsent.Ask();
            game.Run(0.5);
        },
        ["advert-settings"] = game =>
        {
            // Changes one field of the static build and keeps the rest. It comes before the
            // settings open, and it stays changed afterwards.
            GameDefine.Build = GameDefine.Build with { Environment = VersionType.TEST };
            HomeShots.Reach(game, Level);
            UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
            game.Run(0.5);
        },
        ["banner-home"] = game =>
        {
            HomeShots.Reach(game, Level);
            OpenBanner(game);
        },
        ["banner-popup"] = game =>
        {
            HomeShots.Reach(game, Level);
            // The banner is opened first, so that the popup comes up with it already there.
            OpenBanner(game);
            UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
            game.Run(0.5);
        },
        ["banner-level"] = game =>
        {
            LevelShots.Enter(game, 44, 1);
            OpenBanner(game);
        },
    };

    /// <summary>
    /// Claims gifts without their windows: with taken = 2 the tower opens after two claims. The
    /// default for owned adds no prop.
    /// </summary>
    static void ShowGifts(Headless game, int taken, PropId owned = default)
    {
        HomeShots.Reach(game, Level);
        if (owned != default) UserAssetHub.PropAsset.AddProp(owned, 1);
        for (; taken > 0; taken--) ModuleCenter.GetAdsModule()!.AdsTower.Claim();
        // Clears away what the home page or the claims have opened, so that the tower stands
        // alone.
        UIManager.Instance.DestroyAll(hideMask: true);
        UIManager.Instance.ShowUIForms(UIDataDefine.AdsTowerUI);
        game.Run(1);
    }

    static void Unwrap(Headless game, double seconds)
    {
        ShowGifts(game, 0);
        game.Tap("Canvas/Layers/Popup/AdsTowerUI/Panel/Content/freeBtn");
        game.Run(seconds);
    }

    /// <summary>
    /// Both callbacks are empty, so the end of the film has no effect on the game; seconds alone
    /// decides which moment is seen.
    /// </summary>
    static void Play(Headless game, string scene, bool isGift, double seconds)
    {
        HomeShots.Reach(game, Level);
        TestFilm.Make(scene, isGift).Play(() => { }, () => { });
        game.Run(seconds);
    }

    static void OpenBanner(Headless game)
    {
        AppLovinUtils.Instance.Init();
        // Gives the work that Init starts a second before a banner is asked for.
        game.Run(1);
        ModuleCenter.GetAdsModule()!.OpenBanner();
        game.Run(0.5);
    }
}
