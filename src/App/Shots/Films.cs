/*
 * Draws a stretch of play as one sheet of small pictures, ten to a row. Each film has a Begin
 * action that brings the game to its first moment, mostly with the helpers of the other shots, and
 * Draw then steps the clock and copies picture after picture. Begin therefore has to stop right at
 * the tap or opening that starts the movement: time run after it is missing from the film. The
 * step, the count and the density set how long a film is and how large its sheet becomes.
 */
using Engine;
using SkiaSharp;

namespace WordSort;

/// <summary>What moves, as pictures side by side: "film-won" draws ten a second from the last submit on.</summary>
static class Films
{
    /// <summary>
    /// The gap in pixels is added to the right of each picture and below it, so the sheet also ends
    /// with one.
    /// </summary>
    const int Columns = 10, Gap = 6;

    /// <param name="Every">seconds from one picture to the next</param>
    /// <param name="Begin">goes to the moment where the film begins</param>
    /// <param name="Density">pixels for one of the screen's</param>
    readonly record struct Film(double Every, int Count, Action<Headless> Begin, float Density = 0.2f);

    static readonly Dictionary<string, Film> known = new()
    {
        ["film-start"] = new(1 / 30.0, 20, game =>
        {
            game.World.Scenes.Load("Launch");
            // The level can be set only once the game's main object exists, and it is set while
            // the launch still goes on. The film then begins when the bar is wider than 730, near
            // the end of loading.
            game.RunUntil(() => GameMain.Inst != null);
            UserAssetHub.LevelAsset.SetLevel(23);
            game.RunUntil(() => game.World.Find("Canvas/Bar/Fill") is { } fill && fill.Box.Width > 730);
        }),
        ["film-enter"] = new(1 / 30.0, 20, game =>
        {
            HomeShots.Reach(game, 23);
            HomeShots.Play(game);
        }),
        ["film-lost"] = new(0.1, 20, Lose),
        ["film-mended"] = new(0.1, 20, game =>
        {
            Lose(game);
            // Three seconds for the window of the last mistake to come up, so that its gold button
            // can be tapped.
            game.Run(3);
            game.Tap("Canvas/Layers/Popup/WordMistakeUI/Panel/GoldBtn");
        }),
        ["film-guide"] = new(0.15, 50, game => HomeShots.Reach(game, 0)),
        ["film-guide-submit"] = new(1 / 20.0, 40, GuideShots.ChooseFirstGroup),
        ["film-guide-home"] = new(0.15, 40, game => HomeShots.Return(game, 8, () => LocalGuideMgr.Instance.SetGuideStatus(LocalGuideType.LEVEL_10, LocalGuideStatus.NONE))),
        ["film-won"] = new(0.1, 40, Win),
        ["film-win"] = new(1 / 20.0, 50, game =>
        {
            LevelShots.Win(game, level: 14, winsBefore: 4);
            // Begins when the window of the win appears, while "film-won" begins with the submit
            // before it.
            game.RunUntil(() => game.IsShown("Canvas/Layers/Fixed/WordGameOverUI"));
        }),
        ["film-chest"] = new(1 / 30.0, 20, game =>
        {
            LevelShots.Win(game, level: 13);
            // The window needs its time before the button can be tapped; the tap is the film's
            // first moment.
            game.Run(7);
            game.Tap("Canvas/Layers/Fixed/WordGameOverUI/Panel/Plain/Button");
        }),
        ["film-home"] = new(1 / 30.0, 20, game => HomeShots.Return(game, 13)),
        ["film-return"] = new(0.1, 30, game => HomeShots.Return(game, 13)),
        ["film-unlock-cup"] = new(0.1, 20, game => HomeShots.Return(game, 10)),
        ["film-unlock"] = new(0.1, 20, game => HomeShots.Return(game, 5)),
        ["film-streak-steps"] = new(1 / 20.0, 30, game => SeasonShots.ShowSteps(game, 12, 0), Density: 0.3f),
        ["film-unlock-ranking"] = new(0.1, 20, game => HomeShots.Return(game, 10)),
        ["film-piece"] = new(0.1, 30, game => DailyShots.Reveal(game, last: false), Density: 0.4f),
        ["film-piece-close"] = new(1 / 30.0, 40, game => DailyShots.Reveal(game, last: false), Density: 0.4f),
        ["film-last-piece"] = new(0.1, 50, game => DailyShots.Reveal(game, last: true), Density: 0.4f),
        ["film-contest-arrival"] = new(0.1, 30, game => ContestShots.Look(game, 0, shown: -1, seconds: 0), Density: 0.4f),
        ["film-contest-open"] = new(1 / 30.0, 20, game =>
        {
            // Button has already let the page settle with the contest's button on it, so the tap
            // is all that moves.
            ContestShots.Button(game, 2);
            game.Tap(HomeShots.Page + "Left/Designer");
        }),
        ["film-contest-close"] = new(1 / 30.0, 20, game =>
        {
            ContestShots.Look(game, 2, shown: 2);
            game.Tap("Canvas/Layers/Fixed/DesignerUI/Panel/Top/Back");
        }),
        ["film-contest-climb"] = new(0.1, 40, game => ContestShots.Look(game, 3, shown: 2, seconds: 0), Density: 0.4f),
        ["film-contest-out"] = new(0.1, 40, ContestShots.Lose, Density: 0.4f),
        ["film-contest-top"] = new(0.2, 40, game => ContestShots.Look(game, 7, shown: 6, seconds: 0), Density: 0.3f),
        ["film-podium"] = new(0.1, 16, RankingShots.Enter, Density: 0.4f),
        ["film-piggy"] = new(0.1, 20, game =>
        {
            GiftShots.Reach(game, 1260);
            // Puts 150 for the piggy bank in waiting, to be shown on the next arrival at home.
            HomeMgr.Instance.AddHeldActivity(ActivityMgr.NewCollectData(PiggyBankMgr.Instance.ActivityId, ActivityCfgType.ActivityPiggyBank, 150, isDouble: false));
            // The player is at home already, so the move has to be forced; the argument makes it
            // an arrival from a match.
            MainNavBar.Instance!.NavTo(MainNav.Home, force: true, SValue.FromEnum(EnterHomeType.Match));
        }, Density: 0.5f),
        ["film-piggy-reward"] = new(0.1, 20, game => GiftShots.Open(game, 0)),
        ["film-piggy-coins"] = new(0.1, 30, game =>
        {
            // Opens the window and lets it settle, so that the film shows only what its closing
            // sets off.
            GiftShots.Open(game, 3);
            game.Tap("Canvas/Layers/Popup/GetPiggyBankRewardUI/BtnClose");
        }),
        ["film-word"] = new(0.1, 20, DailyShots.FindWord, Density: 0.4f),
        ["film-reward"] = new(1 / 15.0, 40, game => WindowShots.Collect(game)),
        ["film-lives"] = new(1 / 15.0, 40, game =>
        {
            WindowShots.Lives(game);
            // Gold is added after the window is open and before the button is tapped, so that the
            // lives can be paid for. The film itself starts later, when the reward for them is
            // closed.
            GoldMgr.Instance.AddGold(1000);
            game.Tap("Canvas/Layers/Popup/MoreLifeUI/Panel/goldBtn");
            game.Run(1.5);
            game.Tap("Canvas/Layers/Popup/GetPropUI/BtnClose");
        }),
        ["film-quit"] = new(1 / 30.0, 20, game =>
        {
            LevelShots.BeforeLastMistake(game);
            UIManager.Instance.ShowUIForms(UIDataDefine.WordFailUI, 2);
            // A second for the window to open, since the film is about leaving it.
            game.Run(1);
            game.Tap("Canvas/Layers/Popup/WordFailUI/Panel/Leave");
        }),
        ["film-one-away"] = new(1 / 30.0, 20, LevelShots.SelectAfterMistake),
        ["film-language"] = new(1 / 30.0, 30, game =>
        {
            HomeShots.Reach(game, 23);
            UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
            game.Run(1);
            game.Tap("Canvas/Layers/Popup/CSettingUI/Panel/BasicSetting/BtnLanguage");
        }),
        ["film-chest-opens"] = new(0.1, 40, game =>
        {
            LevelShots.Win(game, level: 4);
            game.Run(7);
            game.Tap("Canvas/Layers/Fixed/WordGameOverUI/Panel/Plain/Button");
            // Skips the first second after the tap, which "film-chest" shows, and starts with what
            // comes next.
            game.Run(1);
        }),
        ["film-popup"] = new(1 / 30.0, 10, game =>
        {
            HomeShots.Reach(game, 23);
            // No time runs after this, so the first picture catches the window as it begins to
            // open. "film-popup-closes" runs a second here and films the other end.
            UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
        }),
        ["film-popup-closes"] = new(1 / 30.0, 10, game =>
        {
            HomeShots.Reach(game, 23);
            UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);
            game.Run(1);
            game.Tap("Canvas/Layers/Popup/CSettingUI/Panel/PopBg/Close");
        }),
    };

    public static IEnumerable<string> Names => known.Keys;

    static void Lose(Headless game)
    {
        // Leaves the player one mistake short, with the tiles chosen; the tap on the next line
        // makes the mistake, and the film starts there.
        LevelShots.BeforeLastMistake(game);
        game.Tap("Canvas/Layers/Normal/WordMatchUI/Content/Operation/verifyButton");
    }

    static void Win(Headless game) => LevelShots.Win(game, level: 14);

    /// <summary>Null when it is no film.</summary>
    public static SKImage? Draw(string name, Headless game)
    {
        // An unknown name leaves the game untouched, so the caller can still use it for something
        // else.
        if (!known.TryGetValue(name, out var film)) return null;
        // Changes of scene begin with what was drawn before.
        game.Draw(film.Density).Dispose();
        film.Begin(game);
        // The size of one cell: a screen 1000 wide at a density of 0.2 gives 200 pixels and the
        // gap, 206. The cast drops any fraction.
        var (width, height) = ((int)(game.World.Screen.Width * film.Density) + Gap, (int)(game.World.Screen.Height * film.Density) + Gap);
        // The rows are rounded up: 16 pictures give (16 + 9) / 10 = 2 rows, 10 pictures give 1.
        // With fewer than ten pictures the sheet would be only as wide as they are.
        using var sheet = SKSurface.Create(new SKImageInfo(width * Math.Min(film.Count, Columns), height * ((film.Count + Columns - 1) / Columns)));
        for (var i = 0; i < film.Count; i++)
        {
            // The first picture is taken where Begin stopped, so 40 pictures at 0.1 seconds cover
            // 3.9 seconds and not 4.
            if (i > 0) game.Run(film.Every);
            // Disposed in each round, once it has been copied to the sheet, so that only one
            // picture is held at a time.
            using var picture = game.Draw(film.Density);
            // Fills row by row: for i = 23 the column is 3 and the row 2, each times the size of a
            // cell.
            sheet.Canvas.DrawImage(picture, i % Columns * width, i / Columns * height, SKSamplingOptions.Default);
        }
        // The snapshot outlives the surface, which is disposed on return; the caller owns the
        // image and has to dispose it.
        return sheet.Snapshot();
    }
}
