/*
 * Scene changes run here against scene files in a temporary folder, which a test can delete and
 * write again. Everything that is told goes into one list in the order it comes: the outcome of
 * each asynchronous change and the event that a scene has finished loading. Tests start changes,
 * run frames through Settle until enough has been told, and compare the list together with the
 * manager's state. Synchronous changes need no frames and have taken effect when the call returns.
 */
using Engine;

namespace WordSort.Tests;

public sealed class SceneTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("scenes").FullName;
    readonly Headless game;
    readonly List<string> told = [];

    public SceneTests()
    {
        Directory.CreateDirectory(folder + "/Scenes");
        foreach (var scene in new[] { "Loading", "Lobby", "Match" }) Write(scene);
        // The lobby's file lies in both folders. The failure test relies on the temporary copy
        // being the one that is read.
        game = new Headless(new WorldSettings { AssetFolders = [Path.Combine(AppContext.BaseDirectory, "assets"), folder] });
        SceneObject.Create("GameMain").Persist();
        ModuleCenter.Instance.Initialize();
        // The active scene's name is noted at the moment of the event, which proves that the new
        // scene already stands when listeners hear of it.
        EventManager.Instance.onSceneLoadFinish.AddListener((last, current) => told.Add($"{last} -> {current}, {game.World.Scenes.Active.Name}"));
    }

    public void Dispose()
    {
        // The game goes first, since it may still read from the folder.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    static SceneLoadManager Scenes => SceneLoadManager.Instance;

    string FileOf(string scene) => $"{folder}/Scenes/{scene}.xml";

    void Write(string scene)
    {
        // Only the lobby needs real content; an empty node will do for the others. Copy throws
        // when the target exists, so the lobby can be written again only after it was deleted.
        if (scene == "Lobby") File.Copy(Path.Combine(AppContext.BaseDirectory, "assets/Scenes/Lobby.xml"), FileOf(scene));
        else File.WriteAllText(FileOf(scene), "<Node/>");
    }

    /// <summary>Notes the outcome, and what was told when it came.</summary>
    void Change(SceneType scene, SValue data = default) => Scenes.LoadScene(scene, data)
        .Then(_ => told.Add($"{scene} shows"))
        .Catch(failure => told.Add(failure.Message));

    /// <summary>Until so much was told, and the lobby's music has begun: the test's end would wait for what still loads.</summary>
    void Settle(int outcomes) =>
        game.RunUntil(() => told.Count >= outcomes && (Scenes.curScene != SceneType.Lobby || game.World.Sound.Playing.Any(voice => voice.IsMusic)));

    [Fact]
    public void A_change_hands_a_value_over_tells_everyone_and_starts_the_lobbys_music()
    {
        Change(SceneType.Lobby, SValue.Create(7));
        Assert.Equal(SceneType.Loading, Scenes.curScene);
        Settle(2);
        // The caller of the change hears of it before the listeners of the event do.
        Assert.Equal(["Lobby shows", "Loading -> Lobby, Lobby"], told);
        // The value is handed over once: the first read takes 7 and the second finds nothing,
        // which reads as 0.
        Assert.Equal([7, 0], [Scenes.GetSceneData().GetInt(), Scenes.GetSceneData().GetInt()]);
        Assert.False(Scenes.SceneLoading);
        Assert.Equal(SoundDefine.word_lobbyBgm, game.World.Sound.Playing.Single().Clip.Path);

        told.Clear();
        Change(SceneType.Lobby, SValue.Create(8));
        Settle(1);
        // A synchronous change to the same scene has no promise to reject, so its refusal shows up
        // among the game's errors instead.
        Scenes.LoadSceneSync(SceneType.Lobby, SValue.Create(8));
        Scenes.LoadSceneSync(SceneType.Loading);
        Assert.Equal(["CurScene is Same:Lobby", "Lobby -> Loading, Loading"], told);
        Assert.Equal(["LoadSceneSync:Lobby"], game.Errors);
        // The 8 of the two refused changes must not be left behind for a later scene.
        Assert.Equal(SValue.Nil, Scenes.GetSceneData());
    }

    [Fact]
    public void A_refused_change_leaves_the_other_ones_value()
    {
        Change(SceneType.Lobby, SValue.Create(1));
        Change(SceneType.Match, SValue.Create(2));
        Settle(3);
        // The refusal is told first because it comes at once, while the lobby still needs frames
        // to load.
        Assert.Equal(["Scene is Loading:Match", "Lobby shows", "Loading -> Lobby, Lobby"], told);
        Assert.Equal(1, Scenes.GetSceneData().GetInt());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_failure_the_old_scene_stands_and_the_next_try_works(bool sync)
    {
        // Known to be there, and gone when it is read.
        Assert.NotNull(game.World.Assets.Find("Scenes/Lobby"));
        File.Delete(FileOf("Lobby"));
        var before = game.World.Scenes.Active;
        if (sync) Scenes.LoadSceneSync(SceneType.Lobby, SValue.Create(1));
        else
        {
            Change(SceneType.Lobby, SValue.Create(1));
            Settle(1);
            Assert.Equal(["Load Scene Fail:Lobby"], told);
            told.Clear();
        }
        Assert.Same(before, game.World.Scenes.Active);
        // A failed change must leave no trace: the last scene is still Loading too, and the
        // loading mark is cleared, or the next try would be refused.
        Assert.Equal((SceneType.Loading, SceneType.Loading, false), (Scenes.curScene, Scenes.lastScene, Scenes.SceneLoading));
        Assert.Equal(SValue.Nil, Scenes.GetSceneData());

        Write("Lobby");
        // No Settle is needed on this path, as the event comes within the call.
        if (sync) Scenes.LoadSceneSync(SceneType.Lobby, SValue.Create(2));
        else
        {
            Change(SceneType.Lobby, SValue.Create(2));
            Settle(2);
        }
        Assert.Equal("Loading -> Lobby, Lobby", told[^1]);
        Assert.Equal(2, Scenes.GetSceneData().GetInt());
    }

    [Fact]
    public void A_change_at_once_overtakes_one_that_still_loads()
    {
        // The game starts in Loading, and a change to the current scene is refused. Going to Match
        // first makes the later change to Loading a real one.
        Scenes.LoadSceneSync(SceneType.Match);
        Change(SceneType.Lobby);
        game.RunUntil(() => Scenes.SceneLoading);
        // The player is signed out just now.
        Scenes.LoadSceneSync(SceneType.Loading);
        Settle(3);
        // The overtaken change must still end, with a failure, and the lobby must not replace the
        // scene that was loaded meanwhile.
        Assert.Equal(["Loading -> Match, Match", "Lobby -> Loading, Loading", "Load Scene Fail:Lobby"], told);
        Assert.Equal(("Loading", SceneType.Loading), (game.World.Scenes.Active.Name, Scenes.curScene));
    }
}
