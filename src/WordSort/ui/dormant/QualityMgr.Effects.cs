namespace WordSort;

public sealed partial record QualitySetting
{
    /// <summary>For things that are worth it only on a fast computer.</summary>
    public bool isEnableShadow => level >= QualityLevel.High;
}

public sealed partial class QualityMgr
{
    /// <summary>How many effects of a kind there may be at once.</summary>
    public sealed record PerformanceProfile(int activeNum, int hideNum, int destroyNum, int bombNum, int rocketNum, int particleStep);

    public static readonly IReadOnlyDictionary<QualityLevel, PerformanceProfile> Profiles = new Dictionary<QualityLevel, PerformanceProfile>
    {
        [QualityLevel.Low] = new(6, 10, 5, 4, 6, 6),
        [QualityLevel.Medium] = new(8, 15, 10, 6, 6, 10),
        [QualityLevel.High] = new(12, 20, 15, 8, 12, 14),
        [QualityLevel.VeryHigh] = new(16, 25, 20, 10, 12, 18),
    };

    PerformanceProfile? pProfile;

    public bool IsLowQuality => setting?.level == QualityLevel.Low;

    /// <summary>That of the level at the first look: effects don't change their number while they play.</summary>
    public PerformanceProfile GetProfile() => pProfile ??= Profiles[CurrentLevel];

    public void SetActiveNum(int number) => pProfile = GetProfile() with { activeNum = number };
    public void SetHideNum(int number) => pProfile = GetProfile() with { hideNum = number };
    public void SetDestroyNum(int number) => pProfile = GetProfile() with { destroyNum = number };
    public void SetBombNum(int number) => pProfile = GetProfile() with { bombNum = number };
    public void SetParticleStep(int step) => pProfile = GetProfile() with { particleStep = step };
}
