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
            tool.Owner.Add<UITweenReverse>();
            (tool.Owner.Add<UITweenScale>().duration, tool.Owner.Add<UITweenRotation>().duration) = (0.2f, 0.4f);
            tool.onComplete = () => ends++;
        });
        tool.Play();
        Assert.Equal(0, tool.Box.Scale.X);
        Game.Run(0.3);
        Assert.Equal((new Vector3(side, 1, 1), 0), (tool.Box.Scale, ends));
        Game.Run(0.2);
        tool.Play();
        Game.Run(0.1);
        tool.OnReset();
        Game.Run(0.5);
        Assert.Equal((0f, 1, false), (tool.Box.Scale.Y, ends, tool.isPlaying));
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
        stage.Add<LightWipeEvent>("Other", set: clock => clock.wipeType = WipeType.Task);
        Game.Run(6);
        Assert.True(text.LightPosition is 0 or 1);
        stage.Add<LightWipeEvent>("Clock");
        Game.RunUntil(() => text.LightPosition is > 0 and < 1, longest: 4);
        var first = text.LightPosition;
        Game.Run(1);
        Assert.Equal(language == eLanguageType.Arabic, text.LightPosition < first);
        wipe.Owner.ActiveSelf = false;
        Assert.True(text.LightPosition is 0 or 1);
    }

    [Fact]
    public void The_hand_of_a_clock_starts_on_a_whole_second()
    {
        var clock = stage.Add<TimeAnim>("Clock", set: clock => (clock.anim, clock.zhizhen) = (clock.Owner.Add<Animator>(), clock.Box));
        clock.SetMillionSeconds(12345);
        Game.Run(0.3);
        Assert.False(clock.anim.Enabled);
        Game.Run(0.1);
        Assert.True(clock.anim.Enabled);
        clock.StopSeconds();
        Assert.False(clock.anim.Enabled);
    }
}
