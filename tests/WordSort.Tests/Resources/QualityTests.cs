/*
 * Headless games with a chosen memory and screen width show which quality level is picked at the
 * first start and how slow frames lower it. The second test plays frames of a given length, calls
 * EvaluateQuality after each one and collects the levels that onApply reports.
 */
using Engine;

namespace WordSort.Tests;

public partial class QualityTests
{
    static Headless Computer(int memory, int width = 1080) => new(new WorldSettings
    {
        Device = new(new DeviceInfo("Game", "game", "0") { MemoryMegabytes = memory, ScreenWidth = width }),
    });

    /// <summary>
    /// The memory limits belong to the lower level: 12289 gives VeryHigh, 12288 only High. At 6144
    /// the narrower screen costs one more level.
    /// </summary>
    [Theory]
    [InlineData(12289, 1080, QualityLevel.VeryHigh, 1)]
    [InlineData(12288, 1080, QualityLevel.High, 1)]
    [InlineData(6144, 1080, QualityLevel.Medium, 0.65f)]
    [InlineData(6144, 720, QualityLevel.Low, 0.35f)]
    [InlineData(3072, 1080, QualityLevel.Low, 0.35f)]
    public void Memory_and_width_decide_at_the_first_start(int memory, int width, QualityLevel level, float particles)
    {
        using var game = Computer(memory, width);
        QualityMgr.Instance.Init();
        Assert.Equal((level, particles), (QualityMgr.Instance.CurrentLevel, game.World.ParticleShare));
        Assert.Equal((int)level, PlayerPrefsUtils.GetInt("QualityLevel"));
    }

    [Fact]
    public void A_slow_minute_costs_one_level_and_the_next_start_remembers()
    {
        using var game = Computer(16000);
        // The window opens behind another one, where the desktop asks for few pictures.
        ((IGame)game.World).Focused(false);
        var quality = QualityMgr.Instance;
        quality.Init();
        var levels = new List<QualityLevel>();
        quality.onApply += setting => levels.Add(setting.level);

        void Play(int frames, double seconds)
        {
            for (; frames > 0; frames--)
            {
                game.Step(seconds: seconds);
                quality.EvaluateQuality();
            }
        }

        Play(3600, 1);
        ((IGame)game.World).Focused(true);
        // Neither the unfocused frames before these nor the ten with time standing still may
        // count. The 3599 slow frames alone are not enough, but ten more are.
        Play(3599, 1 / 30.0);
        game.World.Clock.TimeScale = 0;
        Play(10, 1 / 30.0);
        game.World.Clock.TimeScale = 1;
        Assert.Empty(levels);
        Play(10, 1 / 30.0);
        Assert.Equal([QualityLevel.High], levels);
        Play(3600, 1 / 35.0);
        Play(7200, 1 / 35.0);
        Assert.Equal([QualityLevel.High, QualityLevel.Medium], levels);
        Play(7200, 1 / 20.0);
        Assert.Equal(QualityLevel.Low, levels[^1]);
        Assert.Equal(3, levels.Count);

        // With 16000 MB a first choice would be VeryHigh, so Low can only come from the stored
        // level.
        quality.Init();
        Assert.Equal(QualityLevel.Low, quality.CurrentLevel);
    }
}
