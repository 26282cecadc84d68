// dotnet run -c Release --project bench/Level.Bench [folder for a picture of each frame]
// The busiest moment of a level: the lowest of six rows is solved, 20 tiles fall and 4 come in, with all effects. Frames are drawn by
// software at 540 x 1200. Each is the best of several rounds, because other programs take their share. Beside it: the same moment over an
// advert banner in every second round, pages of the lobby, lists that fly past, and a climb in the design contest.
using System.Diagnostics;
using System.Numerics;
using Engine;
using SkiaSharp;
using WordSort;
using WordSort.Tests;

const int Rounds = 15, Frames = 110, SixRows = 44;
using var game = new Headless();
ShotLobby.Start(game);
using var surface = SKSurface.Create(new SKImageInfo(540, 1202));
surface.Canvas.Scale(0.5f);
var player = new LevelPlayer(game);
player.Launch();
NoOffer.Instead(PopUpType.Designer);
UserAssetHub.LevelAsset.SetLevel(SixRows - 1);
player.ReachHome();
game.RunUntil(() => LoginMgr.Instance.LoginFinish);
game.Run(1);
// Measured with this file's own surface and clock, so its times compare with the others. It leaves
// the lobby on the ranking, hence the way home after it.
var fling = new RankingFling(game, Draw, Time).Measure();
MainNavBar.Instance!.NavTo(MainNav.Home);
game.Run(1);
var home = MeanAtRest();
DailyChallengeMgr.Instance.MarkHelpShown();
for (var day = 1; day <= 12; day++) UserAssetHub.DailyLevelAsset.RecordDayWon(new(2026, 3, day));
DailyChallengeMgr.Instance.TakeStarRewards();
// Taken once and not as the best of several, because only the first visit has to build the page.
var opening = Time(() =>
{
    MainNavBar.Instance!.NavTo(MainNav.DailyChallenge);
    game.Step();
    Draw();
});
game.Run(2);
var days = MeanAtRest();
MainNavBar.Instance!.NavTo(MainNav.Home);
game.Run(1);
var climb = BestOfAClimb();
var shop = OpenAndScrollTheShop();
player.Enter();
// Taken once from the level just entered, and saved again before each round, so all rounds play
// the same board.
var level = LevelWithAGroupInTheLowestRow();

AppLovinUtils.Instance.Init();
// The tuples hold references to arrays: what a round writes through steps and draws lands in plain
// or overBanner.
var (plain, overBanner, firstRound) = ((Steps: Best(), Draws: Best()), (Steps: Best(), Draws: Best()), new double[Frames]);
// Even rounds are plain and odd ones have the banner, 15 of each. Taking turns spreads a slow
// spell of the machine over both.
for (var round = 0; round < 2 * Rounds; round++)
{
    var isOverBanner = round % 2 == 1;
    var (steps, draws) = isOverBanner ? overBanner : plain;
    ModuleCenter.GetWordGameModule()!.LeaveGame();
    // The archive has to be written after the last level is left and before the next is entered,
    // so that the level starts from the prepared board.
    WordMatchArchive.Save(level);
    player.Enter();
    if (!isOverBanner) ModuleCenter.GetAdsModule()!.CloseBanner();
    game.Run(1);
    // Stops in both cases, when the banner is missing in an odd round and when it is still open in
    // an even one. Otherwise the two sets of times would mix.
    if (ModuleCenter.GetAdsModule()!.IsSuccessOpenBanner != isOverBanner) throw new InvalidOperationException("The banner isn't there");
    // The prepared board has a whole group in places 1 to 4, so these taps select a right answer.
    foreach (var pos in (int[])[1, 2, 3, 4]) player.TapWord(pos);
    game.Run(0.5);
    Draw();
    // The button is looked up and pressed before the clock runs; only its release belongs to the
    // first frame.
    var submit = game.PointAt(LevelPlayer.PathOf("Operation/verifyButton"));
    game.Press(submit);
    for (var frame = 0; frame < Frames; frame++)
    {
        // The best step and the best drawing may come from different rounds. With 3 + 6 ms in one
        // and 4 + 5 in another, the frame counts as 3 + 5 = 8.
        steps[frame] = Math.Min(steps[frame], Time(() =>
        {
            if (frame == 0) game.Release(submit);
            else game.Step();
        }));
        draws[frame] = Math.Min(draws[frame], Time(Draw));
        // In round 0 the arrays held only the largest double before, so the sum is this round's
        // own time.
        if (round == 0) firstRound[frame] = steps[frame] + draws[frame];
        if (args.Length > 0 && round == 0) game.Save($"{args[0]}/{frame:000}.png");
    }
}
// Loads another scene, so it can only run when the rounds of the level are over.
var players = MeanOfPlayers();
var whole = Whole(plain);
// The first frame with the highest time. Divided by 60 its index gives seconds: frame 30 is 0.50 s
// after the submit.
var worst = Array.IndexOf(whole, whole.Max());
Console.WriteLine($"mean {whole.Average():0.00} ms a frame, of it {plain.Draws.Average():0.00} drawing");
Console.WriteLine($"mean {Whole(overBanner).Average():0.00} ms a frame over a banner: {Whole(overBanner).Average() / whole.Average():0.000}x");
Console.WriteLine($"mean {home:0.00} ms a frame of the home page at rest, all its layers moving: {home / whole.Average():0.00}x");
Console.WriteLine($"mean {days:0.00} ms a frame of the daily page at rest, drawn anew each time: {days / home:0.00}x the home page; {opening:0.0} ms to its first picture");
Console.WriteLine($"mean {players.Frame:0.00} ms a frame of a thousand players, scrolled past on {players.Rows} rows: {players.Frame / whole.Average():0.00}x; at rest {players.AtRest:0.00}");
Console.WriteLine($"worst {whole[worst]:0.00} ms, {worst / 60.0:0.00} s after the submit, of it {plain.Draws[worst]:0.00} drawing");
Console.WriteLine($"the ranking flung through on {fling.Rows} rows: worst {fling.Scroll:0.00} ms, {fling.Land:0.00} when a page lands: {Math.Max(fling.Scroll, fling.Land) / whole[worst]:0.00}x the worst of the level");
Console.WriteLine($"worst {climb.Max():0.00} ms, {Array.IndexOf(climb, climb.Max()) / 60.0:0.00} s after the contest's board has opened on a won level: {climb.Max() / whole[worst]:0.00}x");
Console.WriteLine($"worst {shop.Max():0.00} ms of the shop, opened and scrolled to its end, {Array.IndexOf(shop, shop.Max()) / 60.0:0.00} s after the press: {shop.Max() / whole[worst]:0.00}x; mean {shop.Average():0.00} ms");
Console.WriteLine($"frames above 8 ms: {whole.Count(time => time > 8)} of {Frames}");
Console.WriteLine($"the very first time: worst {firstRound.Max():0.00} ms, {Array.IndexOf(firstRound, firstRound.Max()) / 60.0:0.00} s after the submit");
Console.WriteLine("each tenth frame: " + string.Join("  ", whole.Where((_, frame) => frame % 10 == 0).Select(time => $"{time:0.0}")));

// Plays 300 frames, five seconds at 60 a second, and averages the thirty minima.
double MeanAtRest()
{
    // What moves there takes seconds, so neighbouring frames cost the same: of each ten the best counts.
    return Enumerable.Range(0, 30).Average(_ => Enumerable.Range(0, 10).Min(_ => Time(() =>
    {
        game.Step();
        Draw();
    })));
}

// From the second frame on: the first one is that of a window that opens.
double[] BestOfAClimb()
{
    // The file must be there before Initialize(1) reads the settings of period 1.
    Utils.WriteEncryptedFile(PathDefine.CDNConfigs + "Activity/", "Designer_1", """{ "sMOnstate": true, "sMLevel": 12, "period": 1, "peopleNum": 100, "levelCount": 7 }""");
    ActivityConfigHub.GetDesignerLoader().Initialize(1);
    var contest = DesignerMgr.Instance;
    var field = contest.Data.data = new();
    // Record 0 carries the player's own id, without which OwnRecord below would have nothing to
    // find. The others count up from 1,000,001 and share 15 avatars in turn.
    for (var i = 0; i < 100; i++) field.record.Add(new() { userId = i == 0 ? UserMgr.Instance.UserId : 1_000_000 + i, avatarType = wordmsg.AvatarType.BUILT_IN, avatar = $"{i % 15}", finishedTime = TimeHelper.GetNextDayStartMs() });
    // The first step: of all it has the most heads.
    contest.OwnRecord!.currentNum = 1;
    contest.OwnRecord.passLevel.Add(SixRows);
    contest.MakeReady();
    game.RunUntil(() => game.World.Find("Canvas/Layers/Fixed/DesignerUI") != null);
    // Workers draw its pictures.
    Thread.Sleep(500);
    // 200 frames are 3.3 seconds at 60 a second. The largest double loses against any real time,
    // so the first round fills each place.
    var best = Enumerable.Repeat(double.MaxValue, 200).ToArray();
    for (var round = 0; round < Rounds; round++)
    {
        // Set back before each opening, so that every round plays the same climb.
        contest.Data.curAniPro = 0;
        var first = Time(() =>
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.DesignerUI);
            game.Step();
            Draw();
        });
        if (round < 2) Console.WriteLine($"{first:0.0} ms to the {(round == 0 ? "first" : "next")} picture of the contest's board");
        for (var frame = 0; frame < best.Length; frame++) best[frame] = Math.Min(best[frame], Time(() =>
        {
            game.Step();
            Draw();
        }));
        // Destroyed and not just closed, so the next round has to build the board again.
        UIManager.Instance.DestroyUIForms(UIDataDefine.DesignerUI);
        game.Run(0.5);
    }
    contest.ClearData();
    return best;
}

// Adds step and drawing of the same frame, and returns a new array with each call.
static double[] Whole((double[] Steps, double[] Draws) times) => [.. times.Steps.Zip(times.Draws, (step, draw) => step + draw)];

// As on the home page, where the shop was made ready. The offers of the day come from the lobby.
double[] OpenAndScrollTheShop()
{
    var mall = WordMallMgr.Instance;
    mall.GetCache().Value.mallSeverCfg = new()
    {
        coin_num = 30, coin_receive_limit = 1, coin_ad_receive_limit = 3, prop_id = 3001, prop_num = 10, prop_price = 300, prop_discount = 25, prop_purchase_limit = 5,
        cash_prop_id = 2003, cash_prop_num = 8, cash_prop_discount = 37, cash_prop_purchase_limit = 1,
    };
    // The items are built from the settings, so this has to follow their assignment.
    mall.RebuildServerItems();
    var best = Best();
    for (var round = 0; round < Rounds; round++)
    {
        game.Run(0.5);
        for (var frame = 0; frame < Frames; frame++)
        {
            best[frame] = Math.Min(best[frame], Time(() =>
            {
                // The opening is part of frame 0's time. Frames 60 to 109 then scroll by 40 units
                // each, 2,000 in all.
                if (frame == 0) WordMallUI.Open(TrackEvent.MallEntranceType.HomeTop);
                // After the entries have come in.
                if (frame >= 60) UIManager.Instance.GetUI(UIDataDefine.MallUI)!.Owner.GetInChildren<ScrollArea>()[0].Offset += new Vector2(0, 40);
                game.Step();
                Draw();
            }));
        }
        UIManager.Instance.GetUI(UIDataDefine.MallUI)!.OnCloseBtnDown();
    }
    return best;
}

(double Frame, double AtRest, int Rows) MeanOfPlayers()
{
    // All other layers are gone, as behind a page of the lobby.
    game.World.Scenes.Load("Loading");
    game.Step();
    var list = game.World.Assets.Instantiate("Prefabs/Demo/Players", game.World.Find("Canvas"))!.Get<InfiniteListView>()!;
    var area = list.Get<ScrollArea>()!;
    game.Run(1);
    var scrolled = Best();
    for (var round = 0; round < Rounds; round++)
    {
        // Back to the top, so frame n shows the same rows in each round and the minimum compares
        // like with like. Frame 0 stands at 150 units, the last at 16,500.
        area.Offset = Vector2.Zero;
        game.Step();
        for (var frame = 0; frame < Frames; frame++)
        {
            scrolled[frame] = Math.Min(scrolled[frame], Time(() =>
            {
                area.Offset += new Vector2(0, 150);
                game.Step();
                Draw();
            }));
        }
    }
    if (args.Length > 0) game.Save($"{args[0]}/players.png");
    // The tuple is evaluated from left to right: the list is measured at rest where the last
    // scroll has left it.
    return (scrolled.Average(), MeanAtRest(), list.ObjectCount);
}

static double[] Best() => [.. Enumerable.Repeat(double.MaxValue, Frames)];

void Draw() => game.World.Draw(surface.Canvas, 0.5f);

static double Time(Action action)
{
    var start = Stopwatch.GetTimestamp();
    action();
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

// Needs an entered level. Swaps places in the archive until the words of one group lie in places 1
// to 4; the words themselves and all other places stay as they are.
WordMatchArchiveData LevelWithAGroupInTheLowestRow()
{
    var group = player.FindGroup();
    var data = player.Level.ToArchive();
    for (var pos = 1; pos <= 4; pos++)
    {
        // If the word already lies in its place, from and to are the same slot and the swap
        // changes nothing.
        var (from, to) = (data.boardSlots.Find(slot => slot.pos == group[pos - 1])!, data.boardSlots.Find(slot => slot.pos == pos)!);
        (from.pos, to.pos) = (to.pos, from.pos);
        // The word that had to give way may belong to the group too. With places 3, 1, 8, 9 the
        // first swap moves the word from 1 to 3, so the second entry becomes 3, and the next pass
        // fetches it from there.
        for (var i = 0; i < group.Length; i++)
            if (group[i] == pos) group[i] = to.pos;
    }
    return data;
}
