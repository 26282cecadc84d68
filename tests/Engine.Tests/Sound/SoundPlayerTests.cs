/*
 * Checks the sound player with a clock that moves only when a test passes time and a device that
 * merely records its channels. Player puts both together with a small table of sounds written as
 * text, and Loaded also loads a clip. The returned sounds tell what plays by the clock, while the
 * recorded channels tell which volumes and stops reached the device. One test opens the SDL device
 * itself, with a driver that does not exist, and the last one checks the record of haptics.
 */
using System.Text;
using SDL;

namespace Engine.Tests;

public class SoundPlayerTests
{
    readonly Time time = new();
    readonly Device device = new();

    /// <summary>
    /// Ignores case, as the tests ask for "Sound/TAP" and "sound/tap" too. The second line of the
    /// broken sound is the one the error has to name.
    /// </summary>
    static readonly Dictionary<string, string> Files = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Sound/tap"] = "layer a\npartial 1 0 0.5",
        ["Sound/song"] = "loop\nlayer a\npartial 1 0 0.5\nnotes: A4 A4 A4 A4",
        ["Sound/broken"] = "layer a\npling",
    };

    /// <summary>
    /// A path that is not in the table yields null, which the player reports as a missing sound. A
    /// null device stands for a machine without a sound card.
    /// </summary>
    SoundPlayer Player(ISoundDevice? device) =>
        new(path => Files.TryGetValue(path, out var text) ? new MemoryStream(Encoding.UTF8.GetBytes(text)) : null, new Clock(time), device);

    async Task<(SoundPlayer, SoundClip)> Loaded(string path)
    {
        var player = Player(device);
        return (player, (await player.LoadAsync(path))!);
    }

    [Fact]
    public async Task One_shots_overlap_and_end_after_their_length()
    {
        var (player, tap) = await Loaded("Sound/TAP");
        var first = player.Play(tap);
        time.Pass(tap.Length / 2);
        // At double pitch the clip lasts half as long, so started at half the length it ends
        // together with the first. Both still play at 0.99 of the length and are over at 1.01.
        var second = player.Play("sound/tap", pitch: 2)!;
        Assert.Equal(2, device.Channels.Count);
        time.Pass(tap.Length * 0.49);
        Assert.True(first.IsPlaying);
        Assert.True(second.IsPlaying);
        time.Pass(tap.Length * 0.02);
        Assert.False(first.IsPlaying);
        Assert.False(second.IsPlaying);
        // IsPlaying has followed the clock without it; the list of playing sounds is checked after
        // an update.
        player.Update();
        Assert.Empty(player.Playing);
    }

    [Fact]
    public void Without_a_sound_card_the_times_still_run()
    {
        var player = Player(null);
        var (tap, song) = (player.Play("Sound/tap")!, player.Play("Sound/song", loop: true)!);
        time.Pass(tap.Clip.Length + 0.01);
        player.Update();
        Assert.False(tap.IsPlaying);
        Assert.True(song.IsPlaying);
        song.Stop();
        Assert.False(song.IsPlaying);
    }

    [Fact]
    public async Task What_a_standing_card_missed_is_not_heard_later()
    {
        var (player, tap) = await Loaded("Sound/tap");
        player.Device = null;
        player.Play(tap, pitch: 0.5f);
        // Heard from its beginning, but only from now on.
        time.Pass(tap.Length);
        player.Device = device;
        player.Update();
        player.Play(tap, loop: true);
        // These channels go on reporting that they are busy, like a card that has stopped taking
        // samples.
        foreach (var channel in device.Channels) channel.StandsStill = true;
        time.Pass(tap.Length * 2 + 0.9);
        player.Update();
        // At half pitch the clip takes twice its length, counted from when the device came. A
        // channel that is still busy 0.9 s after that end is left alone, and at 1.1 s it is
        // stopped. The loop has no end to overrun and stays.
        Assert.False(device.Channels[0].Stopped);
        time.Pass(0.2);
        player.Update();
        Assert.Equal([true, false], device.Channels.Select(channel => channel.Stopped));
    }

    [Fact]
    public async Task Loops_alone_go_on_at_another_device()
    {
        var (player, song) = await Loaded("Sound/song");
        player.PlayMusic(song, volume: 0.5f);
        // Played without loop: true, this is a one-shot, even though the sound's text says "loop".
        // It is not taken up again, so the next device gets the music alone, at its volume of 0.5.
        player.Play(song);
        player.Device = null;
        Assert.All(device.Channels, channel => Assert.True(channel.Stopped));
        player.Update();
        var next = new Device();
        player.Device = next;
        player.Update();
        Assert.Equal(0.5f, Assert.Single(next.Channels).Volume);
        // The player closes a device that is taken from it and keeps the current one open.
        Assert.Equal((true, false), (device.Closed, next.Closed));
    }

    [Fact]
    public async Task Mutes_and_pause_reach_what_they_should()
    {
        var (player, song) = await Loaded("Sound/song");
        player.PlayMusic(song, volume: 0.5f);
        player.Play(song, loop: true);
        player.Play(song);
        float[] Volumes() => [.. device.Channels.Select(channel => channel.Volume)];
        // In the order they were started: music, looping effect, one-shot.
        Assert.Equal([0.5f, 1, 1], Volumes());

        player.EffectsMuted = true;
        // Muting reaches the loop, which would otherwise go on, but lets a one-shot that is
        // already sounding finish.
        Assert.Equal([0.5f, 0, 1], Volumes());
        player.Play(song);
        Assert.Equal([0.5f, 0, 1, 0], Volumes());
        player.EffectsMuted = false;

        player.Paused = true;
        Assert.Equal(0, Volumes()[0]);
        player.MusicMuted = true;
        player.Paused = false;
        // Pause and mute each silence the music, so lifting the pause alone does not bring it
        // back.
        Assert.Equal(0, Volumes()[0]);
        player.MusicMuted = false;
        // The loop is back at 1, while the one-shot started during the mute stays silent to its
        // end.
        Assert.Equal([0.5f, 1, 1, 0], Volumes());
    }

    [Fact]
    public async Task Too_many_voices_cost_the_oldest_short_one()
    {
        var (player, tap) = await Loaded("Sound/tap");
        var music = player.PlayMusic(tap);
        var loop = player.Play(tap, loop: true);
        var voices = Enumerable.Range(0, 40).Select(_ => player.Play(tap)).ToArray();
        // With music and loop, 42 sounds were started and 32 remain: the ten oldest one-shots had
        // to go, while music and loop are spared although they are older.
        Assert.Equal(32, player.Playing.Count());
        Assert.True(music.IsPlaying && loop.IsPlaying && voices[^1].IsPlaying);
        Assert.False(voices[0].IsPlaying);
        // Channels 0 and 1 are the music and the loop, so 2 belongs to the first of the voices.
        Assert.True(device.Channels[2].Stopped);
    }

    [Theory]
    [InlineData("Sound/nowhere", "There is no sound 'Sound/nowhere'")]
    [InlineData("Sound/broken", "Sound/broken, line 2: 'pling'")]
    public void A_sound_that_cannot_be_read_is_silent_and_logged_once(string path, string line)
    {
        var player = Player(device);
        var log = Logged(() =>
        {
            Assert.Null(player.Play(path));
            Assert.Null(player.Play(path));
        });
        Assert.Single(log, text => text.Contains(line));
    }

    [Fact]
    public void A_machine_that_cannot_play_says_so_once()
    {
        // No driver has this name, so opening fails even on a machine with sound. The hint holds
        // for the whole process and has to be reset afterwards.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none of them");
        try
        {
            Assert.Single(Logged(() => Assert.Null(SdlSoundDevice.Open())), text => text.StartsWith("No sound: "));
        }
        finally
        {
            SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        }
    }

    [Fact]
    public void Haptics_remember_what_was_played_where_they_are_supported()
    {
        var haptics = new Haptics(new Clock(time));
        // Played before support is switched on, so it leaves no entry. The second one is kept with
        // the output level and the clock's time at that moment.
        haptics.Play("Haptic/click");
        haptics.Supported = true;
        haptics.OutputLevel = 0.15f;
        time.Pass(2);
        haptics.Play("Haptic/click");
        Assert.Equal([new HapticPlay("Haptic/click", 0.15f, 2)], haptics.Played);
    }

    /// <summary>
    /// Collects what is logged while the action runs. Lines may come from other threads, hence the
    /// lock, and callers look for a certain text instead of counting all lines. The listener is
    /// removed even if the action throws, as the event is shared.
    /// </summary>
    static List<string> Logged(Action act)
    {
        var log = new List<string>();
        void Listen(LogEntry entry)
        {
            lock (log) log.Add(entry.Text);
        }
        Log.Written += Listen;
        try { act(); }
        finally { Log.Written -= Listen; }
        return log;
    }

    sealed class Time : TimeProvider
    {
        long now;
        /// <summary>
        /// Has to match the unit in which Pass counts, so that one second passed is one second on
        /// the clock.
        /// </summary>
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => now;
        public void Pass(double seconds) => now += (long)(seconds * TimeSpan.TicksPerSecond);
    }

    sealed class Device : ISoundDevice
    {
        public List<Channel> Channels { get; } = [];

        /// <summary>
        /// Channels are only ever added, so an index stands for the order of playing, even after a
        /// channel has stopped.
        /// </summary>
        public ISoundChannel Play(short[] samples, bool loop, float volume, float pitch)
        {
            Channels.Add(new Channel { Volume = volume, Pitch = pitch });
            return Channels[^1];
        }

        public bool Closed { get; private set; }
        public void Dispose() => Closed = true;
    }

    sealed class Channel : ISoundChannel
    {
        public float Volume { get; set; }
        public float Pitch { get; set; }
        public bool Stopped { get; private set; }
        public bool StandsStill { get; set; }
        public bool Update() => StandsStill;
        public void Stop() => Stopped = true;
    }
}
