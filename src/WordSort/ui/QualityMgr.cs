using Engine;

namespace WordSort;

public enum QualityLevel { None, Low, Medium, High, VeryHigh }

/// <param name="particleShare">how many of their particles effects show, from 0 to 1</param>
public sealed partial record QualitySetting(QualityLevel level, float particleShare)
{
    public override string ToString() => $"level = {level} particleShare = {particleShare}";
}

/// <summary>How much the game may ask of this computer: judged by its memory at the first start, lowered when frames stay slow, never raised.</summary>
public sealed partial class QualityMgr : Singleton<QualityMgr>
{
    const string key = "QualityLevel";

    /// <summary>A minute at full speed: a short stutter is nobody's fault.</summary>
    const int Samples = 3600;

    readonly FPSCounter fpsCounter = new(0, Samples);

    public event Action<QualitySetting>? onApply;

    public QualitySetting? setting { get; private set; }
    public QualityLevel CurrentLevel => setting?.level ?? QualityLevel.High;

    public void Init()
    {
        var stored = (QualityLevel)PlayerPrefsUtils.GetInt(key);
        ApplySetting(CreateSetting(stored is >= QualityLevel.Low and <= QualityLevel.VeryHigh ? stored : MemoryLevel()));
    }

    static QualityLevel MemoryLevel() => (World.Current.Device.Info.MemoryMegabytes, World.Current.Device.Info.ScreenWidth) switch
    {
        ( > 12288, _) => QualityLevel.VeryHigh,
        ( > 6144, _) => QualityLevel.High,
        ( <= 3072, _) or (_, <= 720) => QualityLevel.Low,
        _ => QualityLevel.Medium,
    };

    public static QualitySetting CreateSetting(QualityLevel level) => new(level, level switch
    {
        QualityLevel.Low => 0.35f,
        QualityLevel.Medium => 0.65f,
        _ => 1,
    });

    public void ApplySetting(QualitySetting next)
    {
        PlayerPrefsUtils.SetInt(key, (int)next.level);
        setting = next;
        (World.Current.ParticleShare, World.Current.ParticleShadows) = (next.particleShare, next.level != QualityLevel.Low);
        // The next step down has to be earned anew.
        fpsCounter.Reset();
        Signal.Raise(onApply, next);
    }

    /// <summary>Called every frame.</summary>
    public void EvaluateQuality()
    {
        // A game that stands still or runs fast forward says nothing about the computer, and behind another window the desktop may ask for
        // few pictures.
        if (!World.Current.IsFocused || CurrentLevel == QualityLevel.Low || World.Current.Clock.TimeScale is <= 0 or > 1) return;
        fpsCounter.Update();
        var enough = CurrentLevel == QualityLevel.Medium ? 30 : 40;
        if (fpsCounter.averageFPS < enough) ApplySetting(CreateSetting(CurrentLevel - 1));
    }
}
