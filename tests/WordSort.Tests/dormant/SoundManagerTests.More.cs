/*
 * Starts music, button sounds, short sounds and keyed loops, then stops one kind and counts what
 * still plays. MakeReady provides the audio that the calls name with a leading "Sound/".
 */
namespace WordSort.Tests;

public sealed partial class SoundManagerTests
{
    [Fact]
    public void Stopped_music_stays_stopped_though_it_was_still_loading()
    {
        Sounds.PlayBgMusic("Sound/a");
        Sounds.StopBgMusic();
        MakeReady("a");
        Assert.Empty(Music);
    }

    [Fact]
    public void Sounds_with_a_key_play_once_and_each_kind_is_stopped_alone()
    {
        MakeReady("a", "b", "tap");
        Sounds.PlayBgMusic("Sound/a");
        Sounds.PlayBtnSound("Sound/tap");
        var fire = Sounds.PlayLoopTempSound("fire", "Sound/b");
        Assert.Null(Sounds.PlayLoopTempSound("fire", "Sound/a"));
        Assert.Null(Sounds.PlayLoopTempSound("smoke", "Sound/nowhere"));
        Assert.Equal(["SoundManager -> 播放音频为空 key = smoke"], game.Errors);
        var tap = Sounds.PlayTempSoundEx("Sound/tap");
        Sounds.StopAllTempSound();
        Assert.Equal((false, true), (tap!.IsPlaying, fire!.IsPlaying));
        // Left over are the music, the button sound and the fire loop.
        Assert.Equal(3, game.World.Sound.Playing.Count());
        Sounds.StopAllLoopTempSound();
        Sounds.PlayBtnSound("Sound/tap");
        // The loop is gone and the second button sound adds none to the first: music and one tap.
        Assert.Equal(2, game.World.Sound.Playing.Count());
        // Stopping the loops has freed the key "fire", which was refused above.
        Assert.NotNull(Sounds.PlayLoopTempSound("fire", "Sound/b"));
    }

    [Fact]
    public void What_goes_on_ends_when_the_game_begins_anew()
    {
        var haptics = game.World.Haptics;
        haptics.Supported = true;
        MakeReady("b");
        Sounds.StartLoopVibration(0.5f, 1, "Haptic/click");
        var fire = Sounds.PlayLoopTempSound("fire", "Sound/b");
        game.Run(1.2);
        // Three beats within 1.2 seconds fit 0, 0.5 and 1.0. Loading the scene must end them, so
        // the count stays at 3.
        Assert.Equal((3, true), (haptics.Played.Count, fire!.IsPlaying));
        game.World.Scenes.Load("Loading");
        game.Run(1);
        Assert.Equal((3, false), (haptics.Played.Count, fire.IsPlaying));
    }
}
