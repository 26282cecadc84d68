using Engine;

namespace WordSort.Tests;

/// <summary>The whole game from its first frame on, killed on a screen and started again.</summary>
public sealed class KilledGameTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("killed").FullName;
    readonly List<(int Level, int Gold)> told = [];
    Headless game;

    public KilledGameTests() => game = Start();

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, true);
    }

    static int Gold => GoldMgr.Instance.Gold;

    Headless Start()
    {
        var started = new Headless(new WorldSettings { OpenData = () => new DataFolder(folder) });
        GameDefine.Build = new BuildSettings();
        started.World.Scenes.Load("Launch");
        EventManager.Instance.OnWordBackToLobby.AddListener(result => told.Add((result.level, result.gold)));
        new LevelPlayer(started).ReachHome();
        return started;
    }

    void Kill()
    {
        var file = Directory.GetFiles(folder, "preferences", SearchOption.AllDirectories).Single();
        var written = new FileInfo(file).Length;
        game.Dispose();
        using (var left = File.OpenWrite(file)) left.SetLength(written);
        game = Start();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_win_is_paid_and_told_when_the_lobby_is_reached_again(double secondsOnTheWinScreen)
    {
        var gold = Gold;
        var player = new LevelPlayer(game);
        player.Enter();
        while (player.State == WordGameState.Playing)
        {
            player.Submit(player.FindGroup());
            game.Step();
        }
        game.Run(secondsOnTheWinScreen);
        Assert.Empty(told);
        for (var start = 0; start < 2; start++)
        {
            Kill();
            Assert.Equal([(1, 15)], told);
            Assert.Equal((1, gold + 15), (UserAssetHub.LevelAsset.Level, Gold));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_day_is_won_from_the_last_submit_on(bool leaves)
    {
        var day = new DateTime(2026, 3, 2);
        UserAssetHub.LevelAsset.SetLevel(23);
        DailyChallengeMgr.Instance.MarkHelpShown();
        var module = ModuleCenter.GetWordGameModule()!;
        module.EnterGame(WordGameEnterData.CreateDaily(WordGameType.WordMatch, day));
        module.GetGame<WordMatchGame>(WordGameType.WordMatch)!.ForceWin();
        if (leaves) module.LeaveGame();
        for (var start = 0; start < 2; start++)
        {
            Kill();
            game.Run(1);
            // The lobby opens on its page, with its one piece.
            Assert.Equal((true, 1), (UserAssetHub.DailyLevelAsset.IsDayWon(day), Enumerable.Range(0, 24).Count(UserAssetHub.DailyLevelAsset.HasJigsawPiece)));
        }
    }
}
