/*
 * The sound manager plays through a device that only records channels, so tests can see how loud
 * each sound is without hearing it. Which music plays is read from the world's voices, and volumes
 * are read from the device in the order the sounds began. Loading takes frames, so a test uses
 * MakeReady to decide which sound is ready first. Restart opens a new game on the same data
 * folder, which shows whether the player's switches were stored.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class SoundManagerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;
    readonly Device device = new();
    Headless game;

    public SoundManagerTests()
    {
        Directory.CreateDirectory(folder + "/assets/Sound");
        foreach (var name in new[] { "a", "b", "c" }) File.WriteAllText($"{folder}/assets/Sound/{name}.sound", "loop\nlayer a\npartial 1 0 0.5\nnotes: A4 A4 A4 A4");
        File.WriteAllText(folder + "/assets/Sound/tap.sound", "layer a\npartial 1 0 0.5");
        game = Open();
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// The data folder and the device are the same at each opening; only the game is new.
    /// </summary>
    Headless Open() => new(new WorldSettings
    {
        SoundDevice = device,
        OpenData = () => new DataFolder(folder + "/data"),
        AssetFolders = [Path.Combine(AppContext.BaseDirectory, "assets"), folder + "/assets"],
    });

    void Restart()
    {
        game.Dispose();
        // Without this, channels of the closed game would shift the indexes that the volume checks
        // use.
        device.Channels.Clear();
        game = Open();
    }

    static SoundManager Sounds => SoundManager.Instance;

    /// <summary>
    /// Cuts off the six characters of "Sound/", so "Sound/a" becomes "a".
    /// </summary>
    IEnumerable<string> Music => game.World.Sound.Playing.Where(voice => voice.IsMusic).Select(voice => voice.Clip.Path[6..]);

    void MakeReady(params string[] names)
    {
        var made = Task.WhenAll(names.Select(name => game.World.Sound.LoadAsync("Sound/" + name)));
        // IsCompleted also holds for a load that failed, so a name without a file can be waited
        // for as well.
        game.RunUntil(() => made.IsCompleted);
        // Others that waited for the same hear of it now.
        game.Step(2);
    }

    [Fact]
    public void The_music_asked_for_last_is_heard_however_late_an_older_one_is_ready()
    {
        // Loading b and c but not a makes the older request the late one.
        MakeReady("b", "c");
        Sounds.PlayBgMusic("Sound/a");
        Sounds.PlayBgMusic("Sound/b");
        Assert.Equal(["b"], Music);
        MakeReady("a");
        Assert.Equal(["b"], Music);

        // Back to what plays already, before the next one has come: it goes on, and there is no next one.
        var playing = game.World.Sound.Playing.Single();
        // The capital letter makes no difference: this is still the piece that plays, and it must
        // not start over.
        Sounds.PlayBgMusic("Sound/B");
        Assert.Same(playing, game.World.Sound.Playing.Single());
        Sounds.PlayBgMusic("");
        Assert.NotSame(playing, game.World.Sound.Playing.Single());

        Sounds.PlayBgMusic("Sound/nowhere");
        MakeReady("nowhere");
        // Asking for music that can't be found still ends what played before.
        Assert.Empty(Music);
    }

    [Fact]
    public void Only_the_last_music_reports_that_it_was_heard_once()
    {
        MakeReady("a", "b");
        SceneObject.Create("GameMain").Add<Launcher>();
        var heard = new List<string>();
        Sounds.PlayBgMusic("Sound/a", loop: false, () => heard.Add("a"));
        game.Run(0.5);
        // After half a second a has not ended yet. Being replaced is not being heard to the end,
        // so its callback must stay silent, while 30 seconds are enough for b.
        Sounds.PlayBgMusic("Sound/b", loop: false, () => heard.Add("b"));
        game.Run(30);
        Assert.Equal(["b"], heard);
    }

    [Fact]
    public void The_players_switches_hold_at_once_and_after_a_restart()
    {
        MakeReady("a", "b", "tap");
        Sounds.PlayBgMusic("Sound/a");
        game.World.Sound.Play("Sound/b", loop: true);
        Sounds.PlayTempSound("Sound/tap");
        Sounds.PlayBtnSound("Sound/tap");
        // In order of their start: the music, the looping sound, the temporary sound and the
        // button's sound.
        Assert.Equal([1, 1, 1, 1], device.Volumes);
        Sounds.SetBgMusicMute(true);
        Assert.Equal([0, 1, 1, 1], device.Volumes);
        // This silences the loop and the button's sound, but the temporary one keeps its volume.
        Sounds.SetSoundMute(true);
        // What rings already may end.
        Assert.Equal([0, 0, 1, 0], device.Volumes);

        Restart();
        MakeReady("a", "tap");
        Sounds.PlayBgMusic("Sound/a");
        Sounds.PlayBtnSound("Sound/tap");
        Assert.Equal([0, 0], device.Volumes);
        Sounds.SetBgMusicMute(false);
        Sounds.SetSoundMute(false);
        // Muted sounds were started at volume 0 and not left out, so switching back makes the same
        // two channels audible.
        Assert.Equal([1, 1], device.Volumes);
        Restart();
        Assert.Equal((false, false), (Sounds.m_BgMusicMute, Sounds.m_SoundMute));
    }

    [Fact]
    public void Music_fades_and_the_next_piece_keeps_its_volume()
    {
        MakeReady("a", "b");
        Sounds.PlayBgMusic("Sound/a");
        Sounds.PlayBgMusicEffect(0, 10);
        game.Run(1);
        // The second fade replaces the first, which still had nine seconds to go, and starts from
        // the volume reached so far. Half a second later the volume must be on its way: below 0.9
        // but not yet at 0.2.
        Sounds.PlayBgMusicEffect(0.2f, 1);
        game.Run(0.5);
        Assert.InRange(device.Volumes[0], 0.21f, 0.9f);
        game.Run(1);
        Assert.Equal(0.2f, device.Volumes[0], 3);
        Sounds.PlayBgMusic("Sound/b");
        // The second channel belongs to b, which has to begin at the faded volume and not at 1.
        Assert.Equal(0.2f, device.Volumes[1], 3);
    }

    [Fact]
    public void Vibrations_keep_their_distance_and_the_players_wish()
    {
        var haptics = game.World.Haptics;
        Sounds.Vibrator(1, "Haptic/click");
        Assert.Empty(haptics.Played);
        Restart();
        // The restart has made a new world, so its haptics have to be fetched again.
        haptics = game.World.Haptics;
        haptics.Supported = true;
        Sounds.Vibrator(1, "Haptic/click");
        // Comes in the same moment as the click and is dropped. The same call 0.06 seconds later
        // gets through, so three calls leave two entries.
        Sounds.Vibrator(1, "Haptic/wrong_move_v3");
        game.Run(0.06);
        Sounds.Vibrator(1, "Haptic/wrong_move_v3");
        Assert.Equal([("Haptic/click", 0.15f), ("Haptic/wrong_move_v3", 0.15f)], haptics.Played.Select(each => (each.Clip, each.Level)));

        Sounds.SetVibrator(false);
        game.Run(1);
        Sounds.Vibrator(1, "Haptic/click");
        Assert.Equal(2, haptics.Played.Count);
        Restart();
        game.World.Haptics.Supported = true;
        Assert.False(Sounds.m_IsVibration);
    }

    sealed class Device : ISoundDevice
    {
        public List<Channel> Channels { get; } = [];
        public float[] Volumes => [.. Channels.Select(channel => channel.Volume)];

        /// <summary>
        /// Channels are added and not removed when a sound stops, so an index keeps its meaning
        /// until Restart. Volume can be set because mutes and fades change it while a sound plays.
        /// </summary>
        public ISoundChannel Play(short[] samples, bool loop, float volume, float pitch)
        {
            Channels.Add(new Channel { Volume = volume });
            return Channels[^1];
        }

        public void Dispose() { }
    }

    sealed class Channel : ISoundChannel
    {
        public float Volume { get; set; }
        public float Pitch { get; set; }
        public bool Update() => false;
        public void Stop() { }
    }
}
