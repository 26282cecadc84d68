/*
 * Plays small looping and timed effects on a Stage and samples them at chosen moments of game
 * time: tween tracks, a light over a caption, clock hands and title letters. Most checks stand
 * shortly before or after a threshold, so the lengths of the runs belong to the expected values
 * and cannot be changed alone. Several tests run in Arabic as well, where the direction or the
 * grouping differs.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>Small movements that play by themselves.</summary>
public sealed class LoopTests : IDisposable
{
    readonly Stage stage = new();

    Headless Game => stage.Game;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(eLanguageType.English, 1)]
    [InlineData(eLanguageType.Arabic, -1)]
    public void Tracks_play_together_and_mirror_what_is_marked(eLanguageType language, int side)
    {
        LangMgr.Instance.SetLanguage(language);
        var ends = 0;
        var tool = stage.Add<UITweenTool>("Pop", set: tool =>
        {
            // The scale track ends at 0.2 s and the colour track at 0.4 s. At 0.3 s the scale is
            // therefore full while onComplete has not come, as it waits for the longest track.
            // UITweenReverse makes X end at -1 in Arabic.
            tool.Owner.Add<UITweenReverse>();
            (tool.Owner.Add<UITweenScale>().duration, tool.Owner.Add<UITweenColor>().duration) = (0.2f, 0.4f);
            tool.onComplete = () => ends++;
        });
        tool.Play();
        Assert.Equal(0, tool.Box.Scale.X);
        Game.Run(0.3);
        Assert.Equal((new Vector3(side, 1, 1), 0), (tool.Box.Scale, ends));
        Game.Run(0.2);
        tool.Play();
        Game.Run(0.1);
        // The second run is reset after 0.1 s. In the end the scale is back at 0 and onComplete
        // has been counted twice over both runs.
        tool.OnReset();
        Game.Run(0.5);
        Assert.Equal((0f, 2), (tool.Box.Scale.Y, ends));
    }

    [Theory]
    [InlineData(eLanguageType.English)]
    [InlineData(eLanguageType.Arabic)]
    public void A_light_runs_over_the_caption_as_it_is_read_and_keeps_to_its_kind(eLanguageType language)
    {
        LangMgr.Instance.SetLanguage(language);
        var text = stage.Add<UIText>("Caption");
        var wipe = stage.Add<LightWipeAnim>("Wipe", set: wipe => wipe.text = text);
        wipe.InitWipe(2.2f);
        // A clock of the Task kind must not start this wipe: after six seconds the light still
        // rests at 0 or 1. Only the clock added later, with the default kind, sets it off.
        stage.Add<LightWipeEvent>("Other", set: clock => clock.wipeType = WipeType.Task);
        Game.Run(6);
        Assert.True(text.LightPosition is 0 or 1);
        stage.Add<LightWipeEvent>("Clock");
        Game.RunUntil(() => text.LightPosition is > 0 and < 1, longest: 4);
        var first = text.LightPosition;
        Game.Run(1);
        // Within one second the position falls in Arabic and does not fall in English.
        Assert.Equal(language == eLanguageType.Arabic, text.LightPosition < first);
        // Switching the wipe off in the middle of its way must not leave the light standing on the
        // text.
        wipe.Owner.ActiveSelf = false;
        Assert.True(text.LightPosition is 0 or 1);
    }

    [Fact]
    public void The_hand_of_a_clock_starts_on_a_whole_second()
    {
        var clock = stage.Add<TimeAnim>("Clock", set: clock => (clock.anim, clock.zhizhen) = (clock.Owner.Add<Animator>(), clock.Box));
        // 12345 ms are 345 ms more than 12 whole seconds, so the hand waits that long: still off
        // at 0.3 s, on at 0.4 s.
        clock.SetMillionSeconds(12345);
        Game.Run(0.3);
        Assert.False(clock.anim.Enabled);
        Game.Run(0.1);
        Assert.True(clock.anim.Enabled);
        clock.StopSeconds();
        Assert.False(clock.anim.Enabled);
    }

    [Fact]
    public void The_clock_beside_a_countdown_runs_until_the_time_is_over()
    {
        var timer = Game.World.Assets.Instantiate("Prefabs/Ranking/UI/TimePill", stage.Canvas)!.Get<ActivityCommonTimer>()!;
        var ended = false;
        timer.SetTime(TimeHelper.GetServerTimeMs() + 5000, () => ended = true);
        Game.Run(0.5);
        var first = timer.timeAnim!.zhizhen.Rotation.Z;
        Game.Run(2);
        Assert.NotEqual(first, timer.timeAnim.zhizhen.Rotation.Z);
        // The runs add up to 5.5 s, past the 5 s of the countdown, so the callback has come and
        // the hand stands still.
        Game.Run(3);
        Assert.Equal((true, false), (ended, timer.timeAnim.anim.Enabled));
        // A timer that has run out can be set again, here without a callback. The 1.1 s leave room
        // for the wait until a whole second.
        timer.SetTime(TimeHelper.GetServerTimeMs() + 5000, null);
        Game.Run(1.1);
        Assert.True(timer.timeAnim.anim.Enabled);
    }

    [Theory]
    [InlineData(eLanguageType.English, "Hello", true)]
    [InlineData(eLanguageType.Arabic, "أحسنت", false)]
    public void Titles_pop_up_in_letters_that_may_part(eLanguageType language, string text, bool apart)
    {
        LangMgr.Instance.SetLanguage(language);
        var title = stage.Add<UIText>("Title");
        var effect = title.Owner.Add<TitleEffect>();
        effect.PreLoad(text);
        Assert.Equal((0, 0), Heights());
        effect.PlayAni();
        Game.Run(0.1);
        var (first, last) = Heights();
        // After 0.1 s the letters of an English title are at different heights, the first ahead of
        // the last. In Arabic the first is not ahead, since joined letters must not part.
        Assert.Equal(apart, first > last);
        Game.Run(1);
        Assert.Equal((10, 10), Heights());

        // Of the first and the last of six letters in a row.
        (float, float) Heights()
        {
            var letters = new TextQuad[6];
            for (var i = 0; i < letters.Length; i++)
                letters[i] = new() { Letter = i, TopLeft = new(i * 10, 0), TopRight = new(i * 10 + 10, 0), BottomLeft = new(i * 10, 10), BottomRight = new(i * 10 + 10, 10) };
            // Change works on the array it is given, so the heights are read from the same letters
            // afterwards. Untouched they are 10 high, which is the end value of the animation.
            effect.Change(letters, title.Layout);
            return (Height(letters[0]), Height(letters[^1]));
        }

        static float Height(TextQuad letter) => MathF.Round((letter.BottomLeft - letter.TopLeft).Length, 3);
    }
}
